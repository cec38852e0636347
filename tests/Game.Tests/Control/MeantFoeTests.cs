/*
 * Teaches Ann a skill, spawns one or two foes, presses the skill's hotkey and checks whom the
 * skill reaches, if anybody. The outcome is read from a handler on onUseSkillRoutine, from the
 * controller's current target or from the state of the foe. Frames are stepped between setup,
 * order and check, because an order is carried out over several frames and may have to wait for a
 * daze or a walk. What changes during that wait is what the cases differ in. Controller.IsDue
 * tells whether the key of a skill is lit.
 */
using Engine.Devices;

namespace Control;

/// <summary>A skill with a blade is for one foe from its press on, and the one for whom its key is lit comes first.</summary>
public sealed class MeantFoeTests : ControlTest
{
    /// <summary>
    /// What happens around the press. The two cases about the other foe put the opening on him
    /// before the press, and OtherClosesUp takes it away again while the press still waits. The
    /// last two change the chosen foe after the press.
    /// </summary>
    public enum Turn
    {
        None,
        OtherLiesOpen,
        OtherClosesUp,
        OwnFalls,
        OwnWalksOff,
    }

    /// <summary>
    /// The string is the record of uses: "own" is the foe set as target, "other" the one beside
    /// him, and an empty string means that the skill was not used at all.
    /// </summary>
    [Theory]
    [InlineData(Turn.None, "own")]
    [InlineData(Turn.OtherLiesOpen, "other")]
    [InlineData(Turn.OtherClosesUp, "")]
    [InlineData(Turn.OwnFalls, "other")]
    [InlineData(Turn.OwnWalksOff, "")]
    public void A_press_is_for_one_foe_or_costs_nothing(Turn turn, string struck)
    {
        // The cooldown is long enough that a use leaves its entry in Ann.SkillUsages until the
        // final check, unless the game takes it back.
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, isForOpenings = true, coolDownDuration = new() { baseAmount = 9 } });
        var opening = new StatusEffect { Name = "Open", buff = new() { increaseStats = new() { baseStats = new() { critResistance = -1 } }, duration = new() { baseAmount = 5 } } };
        GameInstance.AddStatusEffects([opening]);
        var (own, other) = (SpawnMonster(new Vector3(0.7f, 0, 0.9f), 5000), SpawnMonster(new Vector3(-0.7f, 0, 0.9f), 5000));
        foreach (var wolf in new[] { own, other })
        {
            // Their own activity is switched off so that they stand still and don't disturb the
            // count; that they are after Ann is set by hand instead.
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
            wolf.SetTargetEntity(Ann);
        }
        var used = "";
        // The names are appended, not assigned, so a second use would show up as "ownown" and fail
        // the comparison just as a wrong target does.
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, target, _) => used += target == own.ObjectId ? "own" : target == other.ObjectId ? "other" : "nobody";
        Step(3);
        Controller.SetTarget(own, TargetActionType.Attack, true);
        if (turn is Turn.OtherLiesOpen or Turn.OtherClosesUp)
            other.ApplyBuff(opening.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Step(3);
        // The key is lit exactly in the two cases where the other foe has the opening on him. The
        // skill taught last is the last entry of Ann.Skills.
        Assert.Equal(turn is Turn.OtherLiesOpen or Turn.OtherClosesUp, Controller.IsDue(Ann.Skills[^1].GetSkill()!));
        Daze(Ann, 0.5f); // so that the press has to wait
        Step();
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(2);
        // Two frames after the press Ann is still dazed, so the change meets a skill that waits
        // and not one that is already under way.
        if (turn == Turn.OtherClosesUp)
            other.Buffs.Clear();
        else if (turn == Turn.OwnFalls)
            own.CurrentHp = 0;
        for (var i = 0; i < 60; i++)
        {
            // He is put four units from wherever Ann is now, in each frame anew. Walking after him
            // therefore doesn't bring her any nearer, and the press has to lapse.
            if (turn == Turn.OwnWalksOff)
                own.Teleport(Ann.EntityTransform.Position + new Vector3(0, 0, 4), Quaternion.Identity, false);
            Step();
        }
        // Both halves are compared at once. None gives ("own", true), as the use has started the
        // cooldown; OtherLiesOpen gives ("other", false), struck but ready again; OwnWalksOff
        // gives ("", false), since a press that lapses must not cost the cooldown.
        Assert.Equal((struck, turn is Turn.None or Turn.OwnFalls), (used, Ann.SkillUsages.Count > 0)); // into an opening it is ready once more
    }

    /// <summary>He backs away slower than she runs, or the mark of another's heavy blow lies between them for a while.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_skill_waits_until_she_is_there(bool isMarked)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // With its middle at z = 3 and a radius of 1.5 the mark covers z from 1.5 to 4.5, right
        // across the way from Ann to the archer at z = 6.
        var blow = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = 1.5f }, castDuration = new() { baseAmount = 3 } };
        GameInstance.AddSkills([blow]);
        var archer = SpawnMonster(new Vector3(0, 0, 6), 5000, blow);
        archer.Get<MonsterActivityComponent>()?.Enabled = false;
        archer.SetTargetEntity(Ann);
        var used = new List<uint>();
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, target, _) => used.Add(target);
        Step(3);
        Controller.SetTarget(archer, TargetActionType.Attack, true);
        if (isMarked)
            Assert.True(archer.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(new Vector3(0, 0, 3))));
        Step(4);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        // Ends with the first use. If the skill doesn't come within 240 frames the list stays
        // empty and the comparison below fails.
        for (var i = 0; i < 240 && used.Count == 0; i++)
        {
            // He retreats by 0.08 a frame for at most 90 frames, which is 7.2 units in all, from z
            // = 6 to 13.2. After that he stands and she can catch up.
            if (!isMarked && i < 90)
                archer.Teleport(archer.EntityTransform.Position + new Vector3(0, 0, 0.08f), Quaternion.Identity, false);
            Step();
        }
        Assert.Equal([archer.ObjectId], used);
    }

    /// <summary>
    /// The second value lists the skills that must have been used, in their order and parted by
    /// spaces; null stands for none.
    /// </summary>
    [Theory]
    [InlineData("another skill", "Blow Cut")]
    [InlineData("a few steps away", null)]
    [InlineData("a press on the map", null)]
    public void A_skill_that_waits_gives_way_to_the_next_order_but_not_to_another_skill(string order, string? used)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        Teach(new() { Name = "Cut", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // Eight units are too far for a blade, so Blow has to wait for the walk and is still
        // waiting when the next order comes six frames later.
        var archer = SpawnMonster(new Vector3(0, 0, 8), 5000);
        archer.Get<MonsterActivityComponent>()?.Enabled = false;
        archer.SetTargetEntity(Ann);
        var done = new List<string>();
        Ann.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => done.Add(skill.Id);
        Step(3);
        Controller.SetTarget(archer, TargetActionType.Attack, true);
        Step(4);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(6);
        if (order == "another skill")
            Controller.UseHotkey(HotkeyType.Skill, "Cut", default);
        else if (order == "a press on the map")
            Controller.MoveTo(new Vector3(0, 0, -9), drawPath: true);
        // In the other two cases this sets the key to up, which it already is, so that they run
        // through the same number of frames.
        Keyboard.Set(Key.S, order == "a few steps away");
        Step(30);
        Keyboard.Set(Key.S, false);
        Step(150);
        // The order counts: "Blow Cut" demands that the first press is carried out before the
        // second, and null becomes an empty list.
        Assert.Equal(used?.Split(' ') ?? [], done);
    }

    /// <summary>A press is for whom the golden ring lies around, and once that is gone he goes on with whom he fought.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void The_key_is_for_who_lies_open(bool rolls, bool liesOpen)
    {
        var roll = new DodgeRollSkill { Name = "Roll" };
        GameInstance.AddSkills([roll]);
        Ann.Skills.Add(CharacterSkill.Create(roll, 1));
        var opening = new StatusEffect { Name = "Open", buff = new() { increaseStats = new() { baseStats = new() { critResistance = -1 } }, duration = new() { baseAmount = 9 } } };
        GameInstance.AddStatusEffects([opening]);
        var (own, other) = (SpawnMonster(new Vector3(0.7f, 0, 0.9f), 5000), SpawnMonster(new Vector3(-0.7f, 0, 0.9f), 5000));
        foreach (var wolf in new[] { own, other })
        {
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
            wolf.SetTargetEntity(Ann);
        }
        Step(3);
        Controller.SetTarget(own, TargetActionType.Attack, true);
        Press(Key.V);
        Step(20);
        if (rolls)
        {
            // Without this check a roll that is refused would look like a fault in choosing the
            // target.
            Assert.True(Controller.CanDodgeRoll());
            Controller.UseHotkey(HotkeyType.Skill, "Roll", default);
            StepUntilRolled();
        }
        if (liesOpen)
            other.ApplyBuff(opening.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Step(2);
        Press(Key.V);
        Step(10);
        // Without an opening the press stays with the foe she fought, whether she has rolled or
        // not.
        Assert.Equal(liesOpen ? other : own, Controller.TargetGameEntity);
        // No key is pressed from here on, so the return to the first foe has to come from the
        // controller itself.
        other.Buffs.Clear();
        Step(60);
        Assert.Equal(own, Controller.TargetGameEntity);

        // Waits first for the roll to begin and then for its end, each for at most 60 frames. The
        // check in between matters: if the roll had not begun, the second loop would end at once
        // and the test would go on without any roll.
        void StepUntilRolled()
        {
            for (var i = 0; i < 60 && !Ann.IsRolling; i++)
                Step();
            Assert.True(Ann.IsRolling);
            for (var i = 0; i < 60 && Ann.IsRolling; i++)
                Step();
        }
    }

    /// <summary>Whoever can still break off a heavy blow doesn't wait at the edge of its mark.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(0.5f, false)]
    public void What_stuns_goes_in_if_it_comes_in_time(float windUp, bool isLit)
    {
        // The mark lies around the bear at z = 4 and reaches from z = 1.5 to 6.5, so Ann has to
        // step into it to strike. Only the wind-up differs: 2 leaves her time for that, 0.5
        // doesn't.
        var blow = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = 2.5f }, castDuration = new() { baseAmount = windUp } };
        GameInstance.AddSkills([blow]);
        var stun = new StatusEffect { Name = "Daze", buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 1 } } };
        GameInstance.AddStatusEffects([stun]);
        Teach(new() { Name = "Bash", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, applyStatusEffect = [new() { statusEffect = stun, buffLevel = new() { baseAmount = 1 } }] });
        var bear = SpawnMonster(new Vector3(0, 0, 4), 5000, blow);
        bear.SetTargetEntity(Ann);
        Step(3);
        Assert.True(bear.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(bear.EntityTransform.Position)));
        Step(4);
        Assert.Equal(isLit, Controller.IsDue(Ann.Skills[^1].GetSkill()!));
        Controller.UseHotkey(HotkeyType.Skill, "Bash", default);
        var isBrokenOff = false;
        // The last value read belongs to the frame in which the blow ended. A stun shows there as
        // DisallowUseSkill, while a blow that ran its course leaves it false.
        for (var i = 0; i < 90 && bear.UsingSkill == blow; i++)
        {
            Step();
            isBrokenOff = bear.CachedData.DisallowUseSkill;
        }
        Assert.Equal(isLit, isBrokenOff);
    }

    /// <summary>Whoever sees the light needs a moment to press the key, and may be dazed then: the skill is still for him who strikes.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void A_skill_is_for_whom_its_key_was_lit_a_moment_ago(bool hasBow, bool isDazed)
    {
        if (hasBow)
            TakeBow();
        // A radius of 9 reaches Ann from both distances; with the bow the foes stand about 7.1
        // away.
        var charge = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = 9 }, castDuration = new() { baseAmount = 1 } };
        GameInstance.AddSkills([charge]);
        var stun = new StatusEffect { Name = "Daze", buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 1 } } };
        GameInstance.AddStatusEffects([stun]);
        Teach(new()
        {
            Name = "Shot",
            skillAttackType = Skill.SkillAttackType.BasedOnWeapon,
            requireAmmoType = hasBow ? RequireAmmoType.BasedOnSkill : RequireAmmoType.None,
            applyStatusEffect = [new() { statusEffect = stun, buffLevel = new() { baseAmount = 1 } }],
        });
        var away = hasBow ? 7 : 0.9f;
        var (own, other) = (SpawnMonster(new Vector3(0.9f, 0, away), 5000), SpawnMonster(new Vector3(-0.9f, 0, away), 5000, charge));
        foreach (var guard in new[] { own, other })
        {
            guard.Get<MonsterActivityComponent>()?.Enabled = false;
            guard.SetTargetEntity(Ann);
        }
        var usedOn = new List<uint>();
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, target, _) => usedOn.Add(target);
        Step(3);
        Controller.SetTarget(own, TargetActionType.Attack, true);
        Assert.True(other.UseSkill(charge.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(other.EntityTransform.Position)));
        Step(3);
        var shot = Ann.Skills[^1].GetSkill()!;
        Assert.True(Controller.IsDue(shot));
        // The daze outlasts the wind-up of 1, so the press is made in time but can't be carried
        // out before the blow is over.
        if (isDazed)
            Daze(Ann, 1.5f);
        // Steps until the light has just gone out, so that the press comes a moment too late. With
        // a daze this is skipped and the press follows at once.
        for (var i = 0; i < 60 && !isDazed && Controller.IsDue(shot); i++)
            Step();
        Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        for (var i = 0; i < 60 && usedOn.Count == 0; i++)
            Step();
        // The foe who wound up is struck once, though the other one had been set as target.
        Assert.Equal([other.ObjectId], usedOn);
    }
}
