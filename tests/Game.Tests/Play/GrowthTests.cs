/*
 * Checks what rising in level gives a character: skill points, a third attack with a hotkey of its
 * own, and a choice of skills to learn. The first test earns its levels through experience, so
 * that the rewards tied to them come along. The second sets the level directly and asks the
 * class's skill table what could be learnt.
 */
namespace Play;

public sealed class GrowthTests : PlayTest
{
    [Theory]
    [InlineData("Guardian", "Sweep")]
    [InlineData("Hunter", "ArrowRain")]
    public void AThirdAttackComesWithALevelAndFindsItsKey(string className, string skill)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        Step(20);
        var first = Hero.Hotkeys.Count(hotkey => hotkey.type == HotkeyType.Skill);
        Assert.Equal(2, first);
        var points = Hero.SkillPoint;
        // Each round grants just the experience still missing, so it brings one level. From 1 to 5
        // that makes four rounds, hence four more points, and the new skill has to be there from
        // level 2 on.
        while (Hero.Level < 5)
        {
            Assert.Equal(Hero.Level >= 2, Hero.CachedData.Skills[GameInstance.FindSkill(skill)!] == 1);
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
        }
        Assert.Equal(points + 4, Hero.SkillPoint);
        Assert.Single(Hero.Hotkeys, hotkey => hotkey.relateId == skill);
    }

    /// <summary>Also for who has earned nothing else yet, and takes whatever comes first. Each level brings a skill or the next step of one.</summary>
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void EachOfTheFirstLevelsOffersSkillsToChooseFrom(string className)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        // The hero's own level is the loop variable. Skills learnt in earlier rounds stay, while
        // points go back to one and currencies to none, so no offer can rest on savings.
        for (Hero.Level = 2; Hero.Level <= 8; Hero.Level++)
        {
            (Hero.SkillPoint, Hero.Currencies) = (1, []);
            var offers = Hero.GetDatabase()!.CacheSkillLevels.Keys
                .Where(skill => skill.GetRequireCharacterSkillPoint(LearntLevel(skill)) > 0 && skill.CanLevelUp(Hero, LearntLevel(skill), out _)).ToArray();
            Assert.True(offers.Length > 1, $"level {Hero.Level} offers {offers.Length}");
            Assert.True(Hero.AddSkill(out _, offers[0].DataId));
        }
        for (var level = 2; level <= 16; level++)
            Assert.Contains(Hero.GetDatabase()!.CacheSkillLevels.Keys, skill => Enumerable.Range(0, skill.maxLevel).Any(step => skill.GetRequireCharacterLevel(step) == level));

        // An unlearnt skill has index -1 and counts as level 0, which is also the step that its
        // first requirements are looked up with.
        static int LearntLevel(BaseSkill skill) => Hero.IndexOfSkill(skill.DataId) is >= 0 and var index ? Hero.Skills[index].level : 0;
    }
}
