/*
 * Checks that a key pressed while the hero can't act yet takes effect later, and that a refusal is
 * announced. Prepare starts a game with one hero, fixed hotkeys and a single foe 1.6 m ahead, then
 * hooks up events that write into done: skills used, potions drunk and messages received. Most of
 * the tests press keys through Press, step the game and compare done with what should have
 * happened. Where their own preparations may write into it too, they clear it before the part that
 * counts.
 */
using Engine.Devices;

namespace Play;

/// <summary>Whatever is pressed too early happens as soon as it may, or the player hears why not.</summary>
public sealed class EarlyPressTests : PlayTest
{
    /// <summary>
    /// The place in the row decides the key: Strike is on 1, Sweep on 7. Prepare and Press both
    /// rely on that order.
    /// </summary>
    private static readonly string[] keys = ["Strike", "HealthPotion", "Saddle", "DodgeRoll", "StunningBlow", "WarCry", "Sweep"];

    private readonly List<string> done = [];

    [Theory]
    [InlineData("Strike", "Stun")]
    [InlineData("HealthPotion", "Stun")]
    [InlineData("DodgeRoll", "Stun")]
    [InlineData("HealthPotion", "DodgeRoll")]
    [InlineData("Strike", "Saddle")]
    [InlineData("DodgeRoll", "Saddle")]
    public void APressWaitsUntilSomethingCanComeOfIt(string pressed, string hindrance)
    {
        Prepare();
        if (hindrance == "Stun")
            Hero.ApplyBuff(BaseGameData.MakeDataId("Stun"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        else
            Press(hindrance);
        // The saddle gets 10 steps to take hold, a stun or a roll only 1, since the press has to
        // fall into it.
        Step(hindrance == "Saddle" ? 10 : 1);
        done.Clear();
        Press(pressed);
        StepUntil(() => done.Contains(pressed), "nothing has come of it", 3);
    }

    /// <summary>Whatever the hero is doing, and wherever his foe stands.</summary>
    [Fact]
    public void NoSkillIsSwallowed()
    {
        Prepare();
        var (stand, foe, isLeftHand) = (Hero.EntityTransform.Position, Scenes.FindAll<BaseMonsterCharacterEntity>().Single(), false);
        // From the hero to his foe, about 1.6 m: way * 3 puts the foe at about 4.8 m, and -way
        // turns the hero's back to him.
        var way = foe.EntityTransform.Position - stand;
        // Frames are the sixtieths of a second that pass between Begin and the press: 12 are 0.2
        // s.
        var moments = new Dictionary<string, (Action Begin, int Frames)>
        {
            ["before a blow lands"] = (() => Hero.Attack(ref isLeftHand), 12),
            ["after a blow has landed"] = (() => Hero.Attack(ref isLeftHand), 27),
            ["during a roll"] = (() => Press("DodgeRoll"), 12),
            ["during another skill"] = (() => Press(keys[^1]), 6),
            ["with his back to him"] = (() => Hero.Teleport(stand, Angles.LookRotation(-way), false), 1),
            ["from afar"] = (() => foe.Teleport(stand + way * 3, foe.EntityTransform.Rotation, false), 1),
            ["on the way to him"] = (() =>
            {
                foe.Teleport(stand + way * 3, foe.EntityTransform.Rotation, false);
                ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(foe);
            }, 20),
        };
        // Failures are gathered instead of thrown, so that one run names each moment in which a
        // skill gets lost.
        var swallowed = new List<string>();
        foreach (var (moment, (begin, frames)) in moments)
        {
            foreach (var skill in new[] { "Strike", "StunningBlow" })
                Try(skill, moment, begin, frames, 1);
        }
        // Begin presses Strike itself here, so done must hold two of them. With 6 frames the
        // second press comes about 0.1 s after the first.
        foreach (var frames in new[] { 6, 12, 18, 24, 30, 36, 42, 48 })
            Try("Strike", $"{frames} frames after the first hits somebody who is open", () =>
            {
                foe.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
                Step();
                Press("Strike");
            }, frames, 2);
        Assert.Empty(swallowed);

        // Puts both back to the same state, begins the moment, presses the skill after the given
        // frames and waits another 60 steps. The skill must then be in done exactly as often as
        // times says, with no message that starts with UI_; other skills that begin has set off
        // don't matter.
        void Try(string skill, string moment, Action begin, int frames, int times)
        {
            Step(60);
            for (var i = 0; i < 2; i++) // a blow may still land, and he strikes back at whoever turns to him for that
            {
                BasePlayerCharacterController.Singleton!.ClearQueueUsingSkill();
                ((PlayerCharacterController)BasePlayerCharacterController.Singleton).ClearTarget(false);
                foe.SetTargetEntity(null);
                Step(40);
            }
            // Earlier tries must not weigh on this one, so used skills, the foe's buffs, stamina
            // and life start afresh.
            Hero.SkillUsages.Clear();
            foe.Buffs.Clear();
            (Hero.CurrentStamina, foe.CurrentHp) = (Hero.MaxStamina, foe.MaxHp);
            foe.Teleport(stand + way, foe.EntityTransform.Rotation, false);
            Hero.Teleport(stand, Angles.LookRotation(way), false);
            Step(2);
            // Only after the last steps of the reset, so that done holds what begin and the press
            // bring about.
            done.Clear();
            begin();
            Step(frames, 1 / 60.0);
            Press(skill);
            Step(60);
            if (done.Count(one => one == skill) != times || done.Any(one => one.StartsWith("UI_")))
                swallowed.Add($"{skill} {moment}: {string.Join(", ", done)}");
        }
    }

    /// <summary>What needs no foe doesn't wait until he has come up to his.</summary>
    [Theory]
    [InlineData(3, "StunningBlow Strike", "StunningBlow Strike")]
    [InlineData(0, "Sweep WarCry Strike", "Sweep WarCry Strike")]
    [InlineData(3, "Strike WarCry", "WarCry Strike")]
    [InlineData(3, "StunningBlow Strike DodgeRoll", "DodgeRoll")]
    public void SkillsComeOneAfterTheOther(float farther, string pressed, string expected)
    {
        Prepare();
        var foe = Scenes.FindAll<BaseMonsterCharacterEntity>().Single();
        // The foe stood 1.6 m ahead, so 3 farther makes 4.6 m. From there Strike has to wait until
        // the hero has come closer, while WarCry is expected at once.
        foe.Teleport(foe.EntityTransform.Position + Hero.EntityTransform.Forward * farther, foe.EntityTransform.Rotation, false);
        Step(2);
        done.Clear();
        foreach (var skill in pressed.Split(' '))
        {
            Press(skill);
            // The next key follows after 0.2 s, when the skill before it may still be running or
            // waiting.
            Step(12, 1 / 60.0);
        }
        Step(60);
        // Order and number both count: in the last case the roll must stand alone, because it
        // drops the two skills that were waiting.
        Assert.Equal(expected.Split(' '), done);
    }

    [Fact]
    public void WhatHasJustBeenDrunkSaysThatItCoolsDown()
    {
        Prepare();
        Press("HealthPotion");
        Step(20);
        Press("HealthPotion");
        Step(20);
        Assert.Equal(["HealthPotion", "UI_ERROR_ITEM_IS_COOLING_DOWN"], done);
    }

    [Fact]
    public void TheKeyOfAPotionThatIsUsedUpTakesAnotherOfItsKind()
    {
        Prepare();
        // The hotkey still names HealthPotion, though none is left in the bag.
        Hero.NonEquipItems.Clear();
        foreach (var potion in new[] { "ManaPotion", "GreatHealthPotion" })
            Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(potion)]));
        Press("HealthPotion");
        Step(20);
        // Prepare writes this name for the buff of any potion, so it doesn't tell which one he
        // drank. The next line does: only the ManaPotion is left, so it was the GreatHealthPotion.
        Assert.Equal(["HealthPotion"], done);
        Assert.Equal("ManaPotion", Assert.Single(Hero.NonEquipItems, item => item.NotEmptySlot()).GetItem()!.Id);
    }

    [Fact]
    public void WhoIsHelpedByHisPotionsIsToldSoOnceHeIsOutOfDanger()
    {
        Prepare();
        var told = 0;
        void Hear(string words) => told += words.StartsWith("Health potion: you use it", StringComparison.Ordinal) ? 1 : 0;
        ClientGenericActions.onNote += Hear;
        // The first round must bring the note and the second must not: told is 0 and then 1 when
        // he drinks, and still 1 at the end.
        for (var times = 0; times < 2; times++)
        {
            done.Clear();
            StepUntil(
                () =>
                {
                    // Set again at each check, so that he stays in danger until he drinks.
                    Hero.CurrentHp = Hero.MaxHp / 10;
                    return done.Contains("HealthPotion");
                },
                "he doesn't drink", 60);
            Assert.Equal(times, told);
            Hero.CurrentHp = Hero.MaxHp;
            // Already true in the second round, where the 20 steps below leave time for an
            // unwanted second note.
            StepUntil(() => told > 0, "nobody tells him once he has read why he is here", 60);
            Step(20);
        }
        ClientGenericActions.onNote -= Hear;
        Assert.Equal(1, told);
    }

    private void Prepare()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("HealthPotion")], 1, 5));
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Saddle")]));
        Hero.Skills = [.. Hero.Skills, .. new[] { "Sweep", "WarCry" }.Select(skill => CharacterSkill.Create(GameInstance.FindSkill(skill)!, 1))];
        Hero.Hotkeys.Clear();
        // Keys 1 to 7 follow the order of keys; a name that is no skill is taken for an item.
        for (var i = 0; i < keys.Length; i++)
            Hero.Hotkeys.Add(new() { hotkeyId = $"{i + 1}", type = GameInstance.Skills.ContainsKey(BaseGameData.MakeDataId(keys[i])) ? HotkeyType.Skill : HotkeyType.Item, relateId = keys[i] });
        var (stand, ahead) = Lane.Find(10);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        // Must be the only monster there, as the tests look him up with Single; hence EndBeasts
        // comes first.
        Put("CampGuard", stand + ahead * 1.6f).Get<MonsterActivityComponent>()!.Enabled = false;
        Hero.CurrentHp = Hero.MaxHp * 3 / 4; // below that he drinks by himself
        Step(20);
        // Hooked up last, so that nothing done above leaves a trace in done.
        Hero.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => done.Add(skill.Id);
        Hero.onApplyBuff += (_, type, _, _) =>
        {
            if (type == BuffType.PotionBuff)
                done.Add("HealthPotion");
        };
        ClientGenericActions.onClientReceiveGameMessage += message => done.Add($"{message}");
    }

    /// <summary>
    /// Holds the key down for one step, since the game has to run once to notice it. The thing must
    /// be in keys.
    /// </summary>
    private static void Press(string thing)
    {
        var key = Key.Digit1 + Array.IndexOf(keys, thing);
        Keyboard.Set(key, true);
        Step();
        Keyboard.Set(key, false);
    }
}
