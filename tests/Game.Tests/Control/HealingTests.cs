/*
 * Uses a healing skill by hotkey in a party of two and checks whom it heals or which message
 * refuses it. Each case sets both healths, Bob's distance and whether he is the chosen target;
 * events collect the outcome.
 */
namespace Control;

/// <summary>A skill that heals friends, and nobody who lacks nothing.</summary>
public sealed class HealingTests : ControlTest
{
    /// <summary>
    /// The skill reaches 12. At 25 she walks to Bob, at 60 she is told he is too far. A friend with
    /// health 0 counts as nobody to heal, and with Bob at full health she heals herself.
    /// </summary>
    [Theory]
    [InlineData(95, 10, 25, false, "bob", null)] // she goes up to him
    [InlineData(100, 10, 60, false, null, "TEXT_TOO_FAR_AWAY")] // of her party
    [InlineData(100, 100, 5, true, null, "TEXT_NOBODY_HURT")]
    [InlineData(100, 0, 5, true, null, "TEXT_NOBODY_HURT")]
    [InlineData(95, 100, 5, false, "ann", null)]
    public void It_is_spent_only_on_who_is_hurt(int own, int friends, float distance, bool isChosen, string? healed, string? told)
    {
        Teach(new() { Name = "Heal", skillBuffType = Skill.SkillBuffType.BuffToAlly, buffDistance = new() { baseAmount = 12 }, buff = new() { IsHealing = true, recoveryHp = new() { baseAmount = 20 } } });
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(0, 0, distance), player => (player.Id, player.DataId, player.CurrentHp) = ("bob", Class.DataId, 100));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        Step(10);
        (Ann.CurrentHp, bob.CurrentHp, bob.CurrentFood, bob.CurrentWater) = (own, friends, 100, 100);
        if (isChosen)
            Controller.SetTarget(bob, TargetActionType.ClickActivate, true);
        var (words, healedOnes) = (new List<string>(), new List<string>());
        void Hear(UIFormatKeys format, string[] said) => words.AddRange(said);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        // Other kinds of buff are left out, so only the skill's own effect is counted.
        foreach (var player in new[] { Ann, bob })
            player.onApplyBuff += (_, type, _, _) => healedOnes.AddRange(type == BuffType.SkillBuff ? [player.Id] : []);
        Controller.UseHotkey(HotkeyType.Skill, "Heal", default);
        Step(150);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // Whole lists are compared, so a second message or a second healing fails too.
        Assert.Equal(told is null ? [] : [LocalizeManager.Instance.GetText(told)], words);
        Assert.Equal(healed is null ? [] : [healed], healedOnes);
    }
}
