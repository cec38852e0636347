/*
 * Brings about one hindrance after another for a pressed skill and compares the messages the
 * player gets with the expected one. Both message events are heard from before the press until 80
 * frames later, and what they bring goes into one list. The cases differ in the foe, in whether
 * Ann is dazed so that the press must wait, and in what happens during that wait.
 */
namespace Control;

/// <summary>Whatever keeps a pressed skill from coming, the player reads why, unless he has won meanwhile or lies dead.</summary>
public sealed class RefusedPressTests : ControlTest
{
    public enum Event
    {
        NobodyIsThere,
        ToSeekHimWouldBeDeath,
        HerFoeHasJustFallen,
        TwoMoreArePressed,
        SheIsSentAway,
        HerFoeFalls,
        HerFoeGetsAway,
        SheDoesntKnowIt,
        SheLiesDead,
    }

    [Theory]
    [InlineData(Event.NobodyIsThere, "UI_ERROR_NO_SKILL_TARGET")]
    [InlineData(Event.ToSeekHimWouldBeDeath, "TEXT_TOO_STRONG_FOR_PRESS")]
    [InlineData(Event.HerFoeHasJustFallen, "UI_ERROR_NO_SKILL_TARGET")]
    [InlineData(Event.TwoMoreArePressed, "TEXT_SKILL_GAVE_WAY")]
    [InlineData(Event.SheIsSentAway, "TEXT_SKILL_LEFT")]
    [InlineData(Event.HerFoeFalls, "")]
    [InlineData(Event.HerFoeGetsAway, "TEXT_SKILL_FOE_AWAY")]
    [InlineData(Event.SheDoesntKnowIt, "UI_ERROR_SKILL_IS_NOT_LEARNED")]
    [InlineData(Event.SheLiesDead, "")]
    public void A_skill_never_fails_without_a_reason(Event what, string expected)
    {
        // "Leap" is left out on purpose: pressing it is the case of a skill she doesn't know.
        Teach(new() { Name = "Cut", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        Teach(new() { Name = "Thrust", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var told = new List<string>();
        // These fill the places in the expected text. Two cases replace them: the bear's title and
        // level, and "Thrust" as the skill that gave way.
        object[] words = ["Cut", "Blow"];
        void Note(UITextKeys text) => told.Add(text.ToString());
        void Hear(UIFormatKeys format, string[] said) => told.AddRange(said);
        ClientGenericActions.onClientReceiveGameMessage += Note;
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        if (what == Event.ToSeekHimWouldBeDeath)
        {
            var bear = Hostile(SpawnMonster(new Vector3(0, 0, 12), 5000));
            bear.Level = 30;
            words = [bear.Title, bear.Level];
            Step(3);
            Press("Cut");
        }
        else if (what == Event.SheLiesDead)
        {
            // Neither a skill she knows nor one she doesn't may bring a message once she is dead.
            Ann.CurrentHp = 0;
            Press("Cut");
            Press("Leap");
        }
        else if (what != Event.NobodyIsThere)
        {
            var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
            wolf.SetTargetEntity(Ann);
            Step(3);
            if (what == Event.HerFoeHasJustFallen)
            {
                // A frame passes after his death, so the press finds a foe who has already fallen.
                // In HerFoeFalls he dies while the press waits, which counts as won and stays
                // silent.
                wolf.CurrentHp = 0;
                Step();
            }
            else
            {
                Daze(Ann, 1); // so that it has to wait
            }
            Press(what == Event.SheDoesntKnowIt ? "Leap" : "Cut");
            if (what == Event.TwoMoreArePressed)
            {
                // Cut is the oldest and keeps its place; Blow pushes out Thrust, so the message
                // names Thrust first and then Blow.
                Press("Thrust");
                Press("Blow");
                words[0] = "Thrust";
            }
            if (what == Event.SheIsSentAway)
                ClickAt(new Vector3(4, 0, 4));
            else if (what == Event.HerFoeFalls)
                wolf.CurrentHp = 0;
            else if (what == Event.HerFoeGetsAway)
                wolf.Teleport(new Vector3(0, 0, 18), Quaternion.Identity, false);
        }
        else
        {
            Press("Cut");
        }
        Step(80);
        // The events are static, so handlers left behind would go on listening during later tests.
        ClientGenericActions.onClientReceiveGameMessage -= Note;
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // The whole list is compared, so a message that comes twice fails as well as a missing
        // one.
        Assert.Equal(expected == "" ? [] : [TextFormat.Format(LocalizeManager.Instance.GetText(expected), words)], told);

        static void Press(string skill)
        {
            Controller.UseHotkey(HotkeyType.Skill, skill, default);
            Step();
        }
    }
}
