/*
 * Checks which hints the screen of play shows a new player, when they come and when they stop. A
 * test may set in Preferences what he has learnt already, then enters the game, places the hero
 * and often a beast, drives them by keys, buffs or direct calls, and lets frames pass until the
 * words are on a label or gone from it. Preferences are written before Enter, so that the game
 * starts with them. Where blows could kill, health is filled up while waiting, which keeps the
 * fight going as long as the test needs it.
 */
using Brevant;
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

/// <summary>What the screen of play tells those who have just begun, and what it spares them.</summary>
public sealed class BeginnerTests : ScreenTest
{
    /// <summary>
    /// Two ways lead to the offer: level 10, or the finished quest while he is still at 9. The key
    /// itself works before that.
    /// </summary>
    [Theory]
    [InlineData("who has grown")]
    [InlineData("who has been told of them")]
    public void TheAutomaticModesAreOnlyOfferedTo(string whom)
    {
        Enter();
        Assert.False(Says("Auto fight") || Says("Auto gather"));
        Press(Key.N);
        Assert.True(((PlayerCharacterController)BasePlayerCharacterController.Singleton!).AutoCombat);
        Hero.Level = 9;
        Step(3);
        Assert.False(Says("Auto fight"));
        if (whom == "who has grown")
            Hero.Level = 10;
        else
            Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("TiredArms"), isComplete = true });
        Step(3);
        Assert.True(Says("Auto fight") && Says("Auto gather"));
    }

    [Fact]
    public void AdviceIsGivenTwiceForSomeSecondsAndNotInAPanel()
    {
        const string look = "Hold and move to look around";
        // Walking and travelling count as learnt, and looking around as told once, so what follows
        // is the second telling.
        Preferences.SetInt("WalkDone", 1);
        Preferences.SetInt("TravelDone", 1);
        Preferences.SetInt("ToldLook", 1);
        Enter();
        StepUntil(() => Says(look), "nobody says how to look around");
        Press(Key.I);
        Step(5);
        Assert.False(Says(look));
        Press(Key.I);
        StepUntil(() => Says(look), "nobody goes on");
        StepUntil(() => !Says(look), "it stays", 9);
    }

    [Fact]
    public void TheKeyForWhatABeastHasLeftLeadsToItsLight()
    {
        const string light = "Go to the golden light and pick up what lies there";
        Enter();
        var hide = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hide")], 1, 1);
        // Eight metres ahead, so one press of the key has to bring him there before he holds the
        // item.
        var place = Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 8;
        ItemDropEntity.Drop(GameInstance.Singleton.itemDropEntityPrefab, place, Quaternion.Identity, RewardGivenType.KillMonster, hide, [Hero.Id], 60);
        StepUntil(() => Says(light), "nobody says what shines there");
        Press(Key.G);
        StepUntil(() => Hero.CountNonEquipItems("Hide") == 1, "he doesn't fetch it");
        Assert.False(Says(light));
    }

    /// <summary>From the moment on when a foe is so near that the key goes for him.</summary>
    [Theory]
    [InlineData("Guardian", 8, "Attack", "Strike")]
    [InlineData("Hunter", 13, "Shoot, or hold to keep shooting", "Roll away, then stand still: arrows hit harder", "Power shot")]
    public void TheKeysOfAFightAreToldInItOneAfterTheOther(string className, float distance, params string[] hints)
    {
        // What to do about heavy blows would go before.
        Preferences.SetInt("BlowsEvaded", 2);
        Preferences.SetInt("BlowsAnswered", 2);
        Enter(className);
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        MonsterCharacterEntity? wolf = null;
        StepUntil(
            () => (wolf = Scenes.FindAll<MonsterCharacterEntity>().FirstOrDefault(found => found.Title == "Wolf")) is not null, "no wolf lives here");
        Assert.DoesNotContain(hints, Says);
        // On the +X side of the wolf and turned to -X, so he faces it. Being near is enough for
        // the first hint; after the press of V comes the second, and after the roll the third,
        // which the hunter alone has.
        Hero.Teleport(wolf!.EntityTransform.Position + new Vector3(distance, 0, 0), Angles.LookRotation(-Vector3.UnitX), true);
        See(hints[0]);
        wolf.SetTargetEntity(Hero);
        Press(Key.V);
        See(hints[1]);
        if (hints.Length > 2)
        {
            Press(Key.Space);
            See(hints[2]);
        }
        // From this level on the hints are gone, though the wolf is still there.
        Hero.Level = 5;
        Step(2);
        Assert.DoesNotContain(hints, Says);

        // The condition runs again and again while frames pass: it fills up both, so that neither
        // dies before the hint comes, and checks that no two of the hints stand there together.
        void See(string hint) => StepUntil(
            () =>
            {
                (Hero.CurrentHp, wolf.CurrentHp) = (Hero.MaxHp, wolf.MaxHp);
                Assert.InRange(hints.Count(Says), 0, 1);
                Assert.False(className == "Guardian" && Says("Dodge roll")); // only marks ask for it
                return Says(hint);
            },
            $"nobody tells him: {hint}");
    }

    [Fact]
    public void WhatToDoAboutHeavyBlowsIsToldInTheFirstFightsUntilItIsDone()
    {
        Enter();
        var wolf = Scenes.FindAll<MonsterCharacterEntity>().First(found => found.Title == "Wolf");
        Hero.Teleport(wolf.EntityTransform.Position + new Vector3(1.5f, 0, 0), Angles.LookRotation(-Vector3.UnitX), true);
        // Two rounds are what it takes: after the second the warning doesn't come again, though he
        // has heeded none.
        for (var i = 0; i < 2; i++)
        {
            StepUntil(
                () =>
                {
                    Hero.CurrentHp = Hero.MaxHp; // he doesn't heed it
                    return Says("Red ground? Step or roll out of it");
                },
                "nobody warns him");
            // Put on the wolf directly, so that the test needn't wait for a fight to bring it
            // about.
            wolf.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, wolf.GetInfo(), null);
            StepUntil(() => Says("Golden ring? Hit now"), "nobody tells him to strike back");
            Press(Key.V);
            StepUntil(
                () =>
                {
                    wolf.CurrentHp = wolf.MaxHp;
                    return !Says("Golden ring? Hit now");
                },
                "he is still told");
        }
        Step(5);
        Assert.False(Says("Red ground? Step or roll out of it"));
    }

    [Fact]
    public void WhoNeverHeedsItReadsOfRedGroundForSomeSecondsOfAFight()
    {
        const string hint = "Red ground? Step or roll out of it";
        Enter();
        var wolf = Scenes.FindAll<MonsterCharacterEntity>().First(found => found.Title == "Wolf");
        Hero.Teleport(wolf.EntityTransform.Position + new Vector3(1.5f, 0, 0), Angles.LookRotation(-Vector3.UnitX), true);
        StepUntil(() => Suffers() && Says(hint), "nobody warns him");
        StepUntil(() => Suffers() && !Says(hint), "it stays");
        for (var i = 0; i < 400; i++)
            Assert.False(Suffers() && Says(hint));

        // Returns true so that it can stand before && in a condition and heal him whenever that is
        // asked; otherwise the blows he doesn't evade could kill him.
        bool Suffers()
        {
            Hero.CurrentHp = Hero.MaxHp;
            return true;
        }
    }

    [Fact]
    public void WhoUnderstandsMarksIsToldOfTheBlowsBetweenThemUntilHeStepsAroundThem()
    {
        const string hint = "Red glint? Step to the side";
        // Two of both count as understood, so the hints about marks keep silent and can't take the
        // place of the one tested.
        Preferences.SetInt("BlowsEvaded", 2);
        Preferences.SetInt("BlowsAnswered", 2);
        Enter();
        EndSafeAreas();
        EndBeasts();
        var wolf = Put("Wolf", Hero.EntityTransform.Position + new Vector3(1.5f, 0, 0));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(20);
        wolf.SetTargetEntity(Hero);
        Step(5);
        // Told after the first and second bite, not after the third: i < 2 holds for 0 and 1. The
        // Exposed that comes from the hero stands for a step to the side, and two of them are
        // enough.
        for (var i = 0; i < 3; i++)
        {
            Assert.False(Says(hint));
            var isLeftHand = false;
            Assert.True(wolf.Attack(ref isLeftHand));
            // First the beginning, then the end: waiting for the end alone could succeed before
            // the bite has begun.
            StepUntil(() => wolf.IsAttacking, "it doesn't bite");
            StepUntil(() => !wolf.IsAttacking, "it bites for ever");
            Assert.Equal(i < 2, Says(hint));
            wolf.ApplyBuff(BaseGameData.MakeDataId("Exposed"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
            Step(100);
        }
    }

    [Fact]
    public void WhereABlowWillLandEvenTheMostSeasonedReadOnlyTheWayOut()
    {
        Preferences.SetInt("BlowsEvaded", 2);
        Preferences.SetInt("BlowsAnswered", 2);
        Enter();
        Hero.Level = 30;
        var log = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Log")], 1, 1);
        ItemDropEntity.Drop(GameInstance.Singleton.itemDropEntityPrefab, Hero.EntityTransform.Position, Quaternion.Identity, RewardGivenType.KillMonster, log, [Hero.Id], 60);
        StepUntil(() => Seen().Contains("Pick up"), "the key isn't offered");
        var stranger = Scenes.FindAll<MonsterCharacterEntity>().First(found => found.Title == "Wolf"); // he fights nobody here
        stranger.Get<MonsterActivityComponent>()!.Enabled = false;
        // Up for this one call, so that the frames after it run as without a window again.
        MainLoop.HasWindow = true;
        BlowMark.Show(stranger, BlowArea.Spot(Hero.EntityTransform.Position, 2), 1);
        MainLoop.HasWindow = false;
        Step(2);
        // The whole list is compared: while the mark lies there, even the offer to pick up the log
        // must be gone.
        Assert.Equal(["Dodge roll"], Seen());
        StepUntil(() => Seen().Contains("Pick up") && !Seen().Contains("Dodge roll"), "it is still said", 2);

        // Counts prompts that are active and not fully transparent. One without a child named Text
        // is listed as "things", so it would break the comparison above too.
        static string[] Seen() =>
        [
            .. Scenes.FindAll<Prompt>().Where(prompt => prompt.GameObject.ActiveInHierarchy && prompt.Get<WidgetGroup>()!.Opacity > 0)
                .Select(prompt => prompt.Transform.Find("Text")?.GameObject.Get<Label>()!.Text ?? "things"),
        ];
    }

    [Theory]
    [InlineData("Wolf", "PackHowl")]
    [InlineData("Bear", "BearsFury")]
    public void WhatACallAsksForIsToldUntilItIsDone(string kind, string call)
    {
        const string hint = "Howl or roar? A stun ends it";
        Enter();
        EndSafeAreas();
        var beast = Scenes.FindAll<MonsterCharacterEntity>().First(found => found.Title == kind);
        Hero.Teleport(beast.EntityTransform.Position + new Vector3(1.5f, 0, 0), Quaternion.Identity, true);
        beast.Get<MonsterActivityComponent>()!.Enabled = false;
        beast.SetTargetEntity(Hero);
        for (var i = 0; i < 3; i++)
        {
            Step(100);
            Assert.False(Says(hint));
            // Forgets that the call was just used, else UseSkill could refuse it in the next
            // round.
            beast.SkillUsages.Clear();
            Assert.True(beast.UseSkill(BaseGameData.MakeDataId(call), false, 0, default));
            Step(4);
            // Two stuns teach it: the third call is made as well, but nothing is said.
            Assert.Equal(i < 2, Says(hint));
            beast.ApplyBuff(BaseGameData.MakeDataId("Stun"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
            Step(4);
            Assert.False(beast.UseSkillComponent.IsUsingSkill);
        }
    }

    [Theory]
    [InlineData("ShieldUp", "Shield up? This skill breaks it", true)]
    [InlineData("OffBalance", "Golden ring? Hit now", false)]
    public void OnlyWhatCanBeDoneNowIsTold(string effect, string hint, bool needsSkill)
    {
        Enter();
        var guard = Scenes.FindAll<MonsterCharacterEntity>().First(found => found.GameObject.Name == "CampGuard");
        Hero.Teleport(guard.EntityTransform.Position + new Vector3(1.5f, 0, 0), Quaternion.Identity, true);
        guard.Get<MonsterActivityComponent>()!.Enabled = false;
        guard.SetTargetEntity(Hero);
        // IsTold puts the effect on anew at each try, so it can't run out before the hint is
        // there.
        StepUntil(IsTold, "nobody says it", 3);
        foreach (var (skill, _) in Hero.CachedData.Skills)
            Hero.SkillUsages.Add(new() { type = SkillUsageType.Skill, dataId = skill.DataId, coolDownRemainsDuration = 60 });
        // While the skills cool down, nothing can break the shield and its hint must be gone. The
        // golden ring asks for a mere hit, so that hint stays.
        Assert.Equal(!needsSkill, IsTold());
        Hero.SkillUsages.Clear();
        Assert.True(IsTold());
        // Asks Says and not IsTold, which would renew the effect and with it the hint.
        StepUntil(() => !Says(hint), "it is still said", 4);
        Hero.IsInSafeArea = true;
        Assert.False(IsTold());

        bool IsTold()
        {
            guard.ApplyBuff(BaseGameData.MakeDataId(effect), BuffType.StatusEffect, 1, guard.GetInfo(), null);
            Step(2);
            return Says(hint);
        }
    }

    [Fact]
    public void ASkillThatNeedsAPlaceSaysSoUntilItIsPressedAgain()
    {
        EnterWithArrowRain();
        var slot = First<UICharacterHotkey>(hotkey => hotkey.hotkeyId == "8");
        MoveTo(slot);
        var cap = First<Tip>().GameObject.GetAllInChildren<KeyCap>().Single(cap => cap.GameObject.ActiveInHierarchy);
        Assert.Equal("8", cap.GameObject.GetInChildren<Label>()!.Text);
        // The first click on the slot starts the aiming, the second takes it back.
        foreach (var isAiming in (bool[])[true, false])
        {
            Click(slot);
            Step(2);
            Assert.Equal(isAiming, Says("Click where to use it"));
        }
    }

    /// <summary>
    /// Compares the whole text, so the hints in these tests must be kept letter for letter as the
    /// screen has them.
    /// </summary>
    private static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text == text);
}
