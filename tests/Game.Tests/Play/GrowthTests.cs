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
        while (Hero.Level < 5)
        {
            Assert.Equal(Hero.Level >= 2, Hero.CachedData.Skills[GameInstance.FindSkill(skill)!] == 1);
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
        }
        Assert.Equal(points + 4, Hero.SkillPoint);
        Assert.Single(Hero.Hotkeys, hotkey => hotkey.relateId == skill);
    }
}
