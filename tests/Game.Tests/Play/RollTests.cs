/*
 * Plays whole scenes in the running game to check how a dodge roll, a blow and a skill cut each
 * other short or wait for each other. Each test starts a new game with one character, sets up the
 * scene, and then steps frame by frame, mostly at 60 frames a second, so that frame counts stand
 * for time. Blows and skills are counted through the hero's onAttackRoutine and onUseSkillRoutine,
 * which tell that one has really gone off and not merely begun. Rolls are asked for by the Space
 * key, by the hotkey or straight from the character, depending on which path is under test. Skill
 * data is shared through GameInstance, so tests that alter a cooldown or a clip put it back in a
 * finally block.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

public sealed class RollTests : PlayTest
{
    [Fact]
    public void ARollBeginsAtOnceOrAfterABlowHasLandedButNotInAMark()
    {
        // Three cases run one after the other on the same hero: a roll from rest, a roll asked for
        // during a blow, and a roll asked for while a wolf's heavy blow is under way. The pauses
        // between them let the last action run out, or it would delay the next.
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        GoToTheSquare();
        Step(20);
        Assert.InRange(Roll(), 1, 6);
        Step(100);

        var (blows, isLeftHand) = (0, false);
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        Assert.True(Hero.Attack(ref isLeftHand));
        Step(3, 1 / 60.0);
        var waited = Roll();
        // Exactly one: the blow still went off before the roll moved him, so the key neither
        // cancelled it nor let a second one through.
        Assert.Equal(1, blows);
        Assert.InRange(waited, 10, 25); // frames; the whole blow takes more than forty
        Step(100);

        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        // With its own activity off the wolf does only what the test orders, here the bite.
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.4f, Quaternion.Identity, false);
        Step(20);
        Assert.True(wolf.UseSkill(BaseGameData.MakeDataId("WolfBite"), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position)));
        Step(3, 1 / 60.0);
        Assert.True(Hero.Attack(ref isLeftHand));
        // His second blow has begun but not gone off when the roll is asked for.
        Step(8, 1 / 60.0);
        Assert.InRange(Roll(), 1, 8);
        // Still the one from before: this time the roll came first and the second blow never went
        // off.
        Assert.Equal(1, blows);
    }

    /// <summary>
    /// With true he has a wolf as his target, with false a point on the ground to walk to. The roll
    /// interrupts either, and afterwards he must take it up again without another order.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverGetsUpGoesOnWithWhatHeDid(bool isFighting)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        var place = Hero.EntityTransform.Position + Vector3.Transform(new(0, 0, 7), Angles.FromEuler(0, 205, 0));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        if (isFighting)
        {
            wolf.Teleport(place, Quaternion.Identity, true);
            controller.SetTarget(wolf);
        }
        else
        {
            controller.OnPointClickOnGround(place);
        }
        Step(5);
        controller.UseHotkey(HotkeyType.Skill, "DodgeRoll", default);
        var from = Hero.EntityTransform.Position;
        StepUntil(() => Hero.UsingSkill is DodgeRollSkill, "he doesn't roll");
        // Proof that he went on: the wolf has lost health, or he is within one unit of the clicked
        // point. The message names where he stood when the roll was ordered, to tell a hero who
        // never moved from one who stopped halfway.
        StepUntil(() => isFighting ? wolf.CurrentHp < wolf.MaxHp : Vector3.Distance(Hero.EntityTransform.Position, place) < 1, $"he stands still {from}");
    }

    /// <summary>
    /// The last number is the fastest the view may turn while he isn't rolling, in degrees a
    /// second; the hunter is allowed more than the guardian.
    /// </summary>
    [Theory]
    [InlineData("Guardian", Key.A, 41)]
    [InlineData("Guardian", Key.D, 41)]
    [InlineData("Guardian", Key.S, 41)]
    [InlineData("Hunter", Key.D, 61)]
    public void WhoeverRollsAwayStillSeesHisFoe(string className, Key way, float fastest)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        var (stand, ahead) = Lane.Find(20, true);
        Hero.Teleport(stand + ahead * 5, Angles.LookRotation(ahead), false);
        Step(40);
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        // The list is complete before the first is destroyed, since destroying changes what the
        // filter asks for. Only the one wolf is left to draw the view.
        foreach (var other in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(other => other != wolf && other.Identity.IsSpawned).ToArray())
            other.NetworkDestroy();
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + ahead * 2, Angles.LookRotation(-ahead), false);
        wolf.SetTargetEntity(Hero);
        Step(80); // until the view has brought him out from behind the hero, and rests
        var (yaw, speed) = (Camera.Main!.Transform.Euler.Y, 0f);
        for (var frame = 0; frame < 94; frame++)
        {
            // The direction is held from frame 0 to 13 and Space only in frames 2 and 3, so the
            // direction is already down when the roll is asked for. The other 80 frames watch the
            // view after the keys are released.
            Keyboard.Set(way, frame < 14);
            Keyboard.Set(Key.Space, frame is 2 or 3);
            Step(1, 1 / 60.0);
            // Turn within one frame, times 60: half a degree in a frame is 30 degrees a second.
            var turned = Angles.Difference(yaw, Camera.Main!.Transform.Euler.Y) * 60;
            Assert.InRange(MathF.Abs(turned), 0, Hero.IsRolling ? 0.1f : fastest); // degrees a second
            // The speed itself may change by 6 at most from one frame to the next, which rules out
            // a jerk. From rest to 41 degrees a second thus takes at least 7 frames. The first
            // comparison is with 0, which is why the view had to rest before.
            Assert.InRange(MathF.Abs(turned - speed), 0, 6);
            (yaw, speed) = (Camera.Main.Transform.Euler.Y, turned);
            var seen = Camera.Main!.WorldToScreen(wolf.OpponentAimTransform.Position);
            // The point must lie in front of the camera before its X means anything.
            Assert.True(seen.Z > 0);
            Assert.InRange(seen.X / Screen.Width, 0.05f, 0.95f);
        }
        Step(90); // until the view has turned, and rests
        Assert.InRange(Camera.Main!.WorldToScreen(wolf.OpponentAimTransform.Position).X / Screen.Width, 0.05f, 0.86f); // right of that is the small map
        // The wolf stood 2 units away, so more than 3 shows that the roll has really taken him
        // off.
        Assert.NotInRange(Vector3.Distance(Hero.EntityTransform.Position, wolf.EntityTransform.Position), 0, 3);
    }

    /// <summary>The view looks at his foe, so ahead is where nobody wants to go.</summary>
    [Theory]
    [InlineData("Hunter", false, null)]
    [InlineData("Hunter", true, null)]
    [InlineData("Hunter", false, "WolfDash")]
    [InlineData("Guardian", false, null)]
    [InlineData("Guardian", true, "WolfDash")]
    public void WhoeverDoesntSteerRollsAwayFromHisFoeAndOutOfMarks(string className, bool isHotkey, string? blow)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(20, true);
        Hero.Teleport(stand + ahead * 8, Angles.LookRotation(ahead), false);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = Hero.EntityTransform.Euler.Y;
        Step(40);
        // Three units ahead of him and facing him, so that ahead leads straight into the wolf.
        var wolf = Put("Wolf", Hero.EntityTransform.Position + ahead * 3, Angles.LookRotation(-ahead));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(Hero);
        Step(10);
        if (blow is not null)
        {
            var skill = (HeavyBlow)GameInstance.Skills[BaseGameData.MakeDataId(blow)];
            // The blow becomes the wolf's only skill, at level 1, so that it surely knows what it
            // is told to use.
            wolf.Skills = [CharacterSkill.Create(skill, 1)];
            Assert.True(wolf.UseSkill(skill.DataId, false, Hero.ObjectId, skill.Aim(wolf, Hero.EntityTransform.Position)));
            Step(4, 1 / 60.0);
        }
        var (from, mark) = (Hero.EntityTransform.Position, HeavyBlow.FindArea(wolf));
        // Checks the scene before the roll: with a blow he must stand inside its mark, or leaving
        // it would prove nothing. Without a blow there must be no mark around him; a missing one
        // counts as not containing him.
        Assert.Equal(blow is not null, mark?.Contains(from) == true);
        if (isHotkey)
            Press(GameInstance.Skills.Values.OfType<DodgeRollSkill>().First());
        else
            Keyboard.Set(Key.Space, true);
        // Space is down for two frames and then released, so one press can't ask for a second roll
        // later. After the hotkey the release changes nothing.
        Step(2, 1 / 60.0);
        Keyboard.Set(Key.Space, false);
        Step(50, 1 / 60.0);
        var way = MapPlane.Along(Hero.EntityTransform.Position - from);
        Assert.InRange(way.Length(), 4, 7);
        // The cosine between his way and ahead: -1 is straight back, 0 is sideways. Up to 0.1 is
        // allowed, about 84 degrees away from ahead, so a roll to the side passes and one towards
        // the wolf doesn't.
        Assert.InRange(Vector3.Dot(way.Normalized(), ahead), -1, 0.1f);
        Assert.False(mark?.Contains(Hero.EntityTransform.Position) == true);
    }

    /// <summary>
    /// A roll and another kind of skill, since a press must outlive the target's death in both
    /// cases.
    /// </summary>
    [Theory]
    [InlineData("DodgeRoll")]
    [InlineData("DivineShield")]
    public void WhatIsPressedDuringTheBlowThatKillsFollowsIt(string id)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var skill = GameInstance.Skills.Values.First(skill => skill.Id == id);
        // Drops the skill if he knows it and adds it at level 1, so he has it exactly once
        // whatever he began with.
        Hero.Skills = [.. Hero.Skills.Where(known => known.dataId != skill.DataId), CharacterSkill.Create(skill, 1)];
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.4f, Quaternion.Identity, false);
        wolf.Get<MonsterActivityComponent>()!.Enabled = false; // from its own heavy blow he would roll before his has landed
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => wolf.CurrentHp = 0; // the blow could miss
        var used = new List<BaseSkill>();
        // Records which skills really go off, in order, so that a press that was lost or done
        // twice shows in the last check.
        Hero.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => used.Add(skill);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.SetTarget(wolf);
        // Waits until the controller has brought him to begin his blow; the key must come during
        // it. After 100 frames it goes on regardless.
        for (var i = 0; i < 100 && !Hero.AttackComponent.IsAttacking; i++)
            Step(1, 1 / 60.0);
        controller.UseHotkey(HotkeyType.Skill, id, default);
        // The press must come before the kill. Were the wolf already dead, the test would not show
        // what it is for.
        Assert.False(wolf.IsDead());
        Step(100, 1 / 60.0);
        Assert.True(wolf.IsDead());
        // The pressed skill and nothing else, exactly once.
        Assert.Equal([skill], used);
    }

    /// <summary>Without breath the key does nothing. With it, what a short roll saves of a blow is waited for after it.</summary>
    [Fact]
    public void NobodyStrikesFasterByRolling()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var roll = GameInstance.Skills.Values.OfType<DodgeRollSkill>().First();
        // The clip and the cooldown belong to the shared skill, not to this hero. Their values are
        // kept here because the test shortens the roll to 0.1 seconds and drops its cooldown,
        // which gives rolling the best chance to save time.
        var clip = roll.playableCharacterModelSettings.skillAnimations.activateAnimation.state.clip!;
        var (length, coolDown) = (clip.length, roll.coolDownDuration);
        try
        {
            (clip.length, roll.coolDownDuration) = (0.1f, default);
            // Run in this order on the same hero: blows alone, roll key without stamina, roll key
            // with plenty. Each lasts equally long, so the counts can be compared directly.
            var (without, breathless, rolling) = (Strike(null, 0), Strike(roll, 0), Strike(roll, 100));
            // Without stamina there are no rolls, and the useless presses cost not a single blow.
            Assert.Equal((without.Blows, 0), breathless);
            // Rolling may cost up to half the blows but must never gain one.
            Assert.InRange(rolling.Blows, without.Blows / 2, without.Blows);
            // A roll for each blow, except that the last blow may come too late for its roll: 8
            // blows go with 7 or 8 rolls.
            Assert.InRange(rolling.Rolls, rolling.Blows - 1, rolling.Blows);
        }
        finally
        {
            (clip.length, roll.coolDownDuration) = (length, coolDown);
        }
    }

    /// <summary>A skill begins as soon as a blow has landed, but both together take as long as ever.</summary>
    [Fact]
    public void NobodyStrikesFasterByASkill()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var skill = GameInstance.Skills.Values.First(skill => skill.Id == "StunningBlow");
        var coolDown = skill.coolDownDuration;
        // The soonest starts at the largest number, so if no skill ever follows a blow the range
        // check below fails.
        var (landed, soonest, blows, skills, isLeftHand) = (0, int.MaxValue, 0, 0, false);
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        Hero.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => skills++;
        try
        {
            skill.coolDownDuration = default;
            for (var frame = 0; frame < 600; frame++)
            {
                var before = (blows, skills);
                // Filled up each frame, so that only timing holds him back and not stamina.
                Hero.CurrentStamina = 100;
                // Takes turns: as long as there is one more blow than skills the skill is tried
                // each frame, otherwise the next blow. What is refused is simply tried again a
                // frame later, so he is as fast as the game lets him be.
                if (blows > skills)
                    Hero.UseSkill(skill.DataId, false, 0, default);
                else if (Hero.CanDoNextAction())
                    Hero.Attack(ref isLeftHand);
                Step(1, 1 / 60.0);
                if (blows > before.blows)
                    landed = frame;
                // Frames between the blow going off and the skill going off. The smallest gap
                // counts, since a single early skill would be too many.
                if (skills > before.skills)
                    soonest = Math.Min(soonest, frame - landed);
            }
        }
        finally
        {
            skill.coolDownDuration = coolDown;
        }
        Assert.InRange(soonest, 5, 15);
        // 600 frames are 10 seconds, and a pair of 1.3 seconds fits in 7.7 times. More than 8
        // would mean that the skill cuts time off the blow.
        Assert.InRange(skills, 6, 8); // of 0.7 and 0.6 seconds each
    }

    /// <summary>Nobody waits until an arrow has gone that he only draws: it stays on the string, and is drawn anew afterwards.</summary>
    [Theory]
    [InlineData("LegShot")]
    [InlineData("DodgeRoll")]
    public void AnArrowThatIsStillDrawnKeepsNobodyWaiting(string id)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var skill = GameInstance.Skills.Values.First(skill => skill.Id == id);
        var coolDown = skill.coolDownDuration;
        var (shots, skills, presses, isLeftHand) = (0, 0, 0, false);
        // Taken before the first shot; the difference at the end is what was spent.
        var arrows = CountArrows();
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Hero.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => skills++;
        try
        {
            skill.coolDownDuration = default;
            for (var frame = 0; frame < 600; frame++)
            {
                Hero.CurrentStamina = 100;
                // Asks for the skill only while a shot is being drawn and the game allows another
                // action, and counts the press only if UseSkill accepts it. Otherwise a new shot
                // is begun as soon as no action is playing.
                if (Hero.AttackComponent.IsAttacking && Hero.CanDoNextAction() && Hero.UseSkill(skill.DataId, false, 0, default))
                    presses++;
                else if (!Hero.IsPlayingActionAnimation() && Hero.CanDoNextAction())
                    Hero.Attack(ref isLeftHand);
                Step(1, 1 / 60.0);
            }
        }
        finally
        {
            skill.coolDownDuration = coolDown;
        }
        // Each draw was broken off in time, so no ordinary shot ever went off.
        Assert.Equal(0, shots);
        Assert.InRange(skills, 8, 13); // each takes its own time, and 0.1 seconds pass before it
        // One press more than skills is allowed, for a skill accepted just before the end that
        // hasn't gone off yet.
        Assert.InRange(presses, skills, skills + 1);
        // A skill that attacks spends one arrow each time and a roll none. An arrow lost with a
        // broken draw would show here.
        Assert.Equal(skill.IsAttack ? skills : 0, arrows - CountArrows());
    }

    /// <summary>Until the arrow flies a roll begins at once and the skill costs nothing, not even the breath for the roll.</summary>
    [Theory]
    [InlineData("PowerShot", 0.1)] // still casts
    [InlineData("PowerShot", 0.35)] // draws
    [InlineData("ArrowRain", 0.5)]
    [InlineData("Sweep", 0.1)]
    public void ARollLeavesTheArrowOfASkillOnTheString(string id, double after)
    {
        // Sweep belongs to the guardian and uses no bow; it shows that the rule holds for blows
        // too.
        PlayAlone(NewCharacter(id == "Sweep" ? "Guardian" : "Hunter", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var skill = GameInstance.Skills.Values.First(skill => skill.Id == id);
        Hero.Skills = [.. Hero.Skills.Where(known => known.dataId != skill.DataId), CharacterSkill.Create(skill, 1)];
        // He gets the price of the skill and 2 more. If the skill were charged, only those 2 would
        // be left for the roll.
        var (applied, arrows, stamina) = (0, CountArrows(), Hero.CurrentStamina = skill.GetTotalConsumeStamina(1, Hero) + 2);
        // Counts this skill alone, since the roll goes off through the same event.
        Hero.onUseSkillRoutine += (used, _, _, _, _, _, _, _, _) => applied += used == skill ? 1 : 0;
        Assert.True(Hero.UseSkill(skill.DataId, false, 0, AimPosition.CreatePosition(Hero.EntityTransform.Position + Vector3.UnitX * 5)));
        // From seconds to frames: 0.5 becomes 30.
        Step((int)(after * 60), 1 / 60.0);
        Assert.Equal(skill, Hero.UseSkillComponent.UsingSkill);
        var roll = GameInstance.Skills.Values.OfType<DodgeRollSkill>().First();
        // Plain messages and formatted ones arrive by different events. The first list must stay
        // empty, the second must hold just the line about the cancelled skill.
        var told = new List<UITextKeys>();
        var lines = new List<string>();
        void Hear(UIFormatKeys format, string[] words) => lines.AddRange(words);
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        Press(roll);
        Step(3, 1 / 60.0);
        // Taken off again straight after the roll has begun; the events are static and would keep
        // calling these lists.
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Empty(told); // nobody else has interrupted him
        Assert.Equal([$"{skill.Title} canceled: you chose {roll.Title}"], lines);
        Assert.Equal(roll, Hero.UseSkillComponent.UsingSkill);
        // No usage is recorded, so the cancelled skill has no cooldown to wait for.
        Assert.True(Hero.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) < 0);
        // What is gone is at most the price of the roll; the skill took nothing.
        Assert.InRange(stamina - Hero.CurrentStamina, 0, roll.GetTotalConsumeStamina(1, Hero));
        // Two more seconds, in which a shot that was only delayed would still go off and be
        // counted.
        Step(120, 1 / 60.0);
        Assert.Equal((0, arrows), (applied, CountArrows()));
    }

    [Theory]
    [InlineData("WolfBite")]
    [InlineData(null)]
    public void WhoStunsInTimeIsntHit(string? heavyBlow)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false; // or it goes home meanwhile
        var stun = GameInstance.StatusEffects.Values.First(effect => effect.Id == "Stun");
        var answer = GameInstance.Skills.Values.First(skill => skill.Id == "StunningBlow");
        // Stays null when no heavy blow is named, and the wolf then uses its ordinary attack.
        var blow = GameInstance.Skills.Values.FirstOrDefault(skill => skill.Id == heavyBlow);
        // First without an answer: ten times the blow's duration lies beyond the end of the loop,
        // so his skill is never used. If the blow takes 30 frames, the loop ends after 40 and the
        // answer would come at 300. This proves that the blow hits when nothing stops it.
        Assert.True(HitAfter(answersAt: 10));
        Assert.False(HitAfter(answersAt: blow is null ? 0.2f : 0.66f));

        // Of the time until it lands.
        bool HitAfter(float answersAt)
        {
            wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
            wolf.SetLookRotation(Angles.LookRotation(-Hero.EntityTransform.Forward));
            var (isHit, isLeftHand) = (false, false);
            // Only direct damage counts as a hit; damage over time could come from something
            // earlier.
            ReceivedDamageDelegate note = (_, _, _, _, _, _, _, _, _, isOverTime) => isHit |= !isOverTime;
            // Stuns the wolf the moment his skill goes off, whether or not the skill itself hits,
            // so that only the timing decides.
            UseSkillRoutineDelegate stuns = (_, _, _, _, _, _, _, _, _) => wolf.ApplyBuff(stun.DataId, BuffType.StatusEffect, 1, Hero.GetInfo(), null);
            // Forgets the use from the first call, or the same heavy blow might still be cooling
            // down in the second.
            wolf.SkillUsages.Clear();
            // Orders the blow again each frame until it has begun, for at most 300 frames.
            for (var i = 0; i < 300 && !(blow is null ? wolf.AttackComponent.IsAttacking : wolf.UseSkillComponent.IsUsingSkill); i++)
            {
                if (blow is null)
                    wolf.Attack(ref isLeftHand);
                else
                    wolf.UseSkill(blow.DataId, false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
                Step(1, 1 / 60.0);
            }
            Hero.onReceivedDamage += note;
            Hero.onUseSkillRoutine += stuns;
            var durations = blow is null ? wolf.AttackComponent.AttackTriggerDurations : wolf.UseSkillComponent.UseSkillTriggerDurations;
            // Frames until the blow lands: its first trigger time, shortened by the wolf's attack
            // speed. At speed 1, half a second is 30 frames, and an answer at 0.66 comes in frame
            // 19.
            var frames = (int)(durations[0] / wolf.GetAttackSpeed() * 60);
            // Ten frames beyond the landing, so that a hit that comes slightly late is still
            // noticed.
            for (var i = 0; i < frames + 10; i++)
            {
                if (i == (int)(frames * answersAt))
                    Assert.True(Hero.UseSkill(answer.DataId, false, 0, default));
                Step(1, 1 / 60.0);
            }
            // Both come off before the next call, or an old handler would still stun the wolf in
            // it.
            Hero.onReceivedDamage -= note;
            Hero.onUseSkillRoutine -= stuns;
            return isHit;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARollEndsWithATeleportAndWithDeath(bool dies)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndSafeAreas();
        GoToTheSquare();
        Step(40);
        Press(GameInstance.Skills.Values.OfType<DodgeRollSkill>().First());
        // A quarter of a second: the roll is under way when he dies or is moved.
        Step(15, 1 / 60.0);
        if (dies)
            Hero.CurrentHp = 0;
        else
            Hero.Teleport(Hero.EntityTransform.Position + new Vector3(-30, 0, 10), Quaternion.Identity, false);
        // Two frames for the change to take hold. From there he may drift no more than 0.2 units
        // in a second; a roll that went on would carry him further.
        Step(2, 1 / 60.0);
        var place = Hero.EntityTransform.Position;
        Step(60, 1 / 60.0);
        Assert.InRange(Vector3.Distance(place, Hero.EntityTransform.Position), 0, 0.2f);
    }

    /// <summary>
    /// Adds up the amounts of all ammunition he carries but doesn't wear, whatever its kind.
    /// </summary>
    private static int CountArrows() => Hero.NonEquipItems.Sum(item => item.GetItem().IsAmmo() ? item.amount : 0);

    /// <summary>
    /// Goes through the controller as a player's hotkey does, so it may be held back or refused;
    /// nothing is returned to tell.
    /// </summary>
    private static void Press(DodgeRollSkill roll) =>
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).UseHotkey(HotkeyType.Skill, roll.Id, default);

    // As fast as he can for ten seconds, and a roll after each blow.
    private static (int Blows, int Rolls) Strike(DodgeRollSkill? roll, int breath)
    {
        var (blows, rolls, seen, isLeftHand) = (0, 0, 0, false);
        // Kept in variables so that the very same delegates can be removed at the end.
        AttackRoutineDelegate countBlow = (_, _, _, _, _, _, _) => blows++;
        UseSkillRoutineDelegate countRoll = (_, _, _, _, _, _, _, _, _) => rolls++;
        Hero.onAttackRoutine += countBlow;
        Hero.onUseSkillRoutine += countRoll;
        for (var i = 0; i < 600; i++)
        {
            // Set anew each frame: 0 keeps him from ever rolling, 100 lets him roll as often as
            // time allows.
            Hero.CurrentStamina = breath;
            if (roll is not null && blows > seen)
                Press(roll);
            // Remembered after the press and before the step, so a blow that goes off in this step
            // brings one press in the next round and no more.
            seen = blows;
            Step(1, 1 / 60.0);
            if (Hero.CanDoNextAction())
                Hero.Attack(ref isLeftHand);
        }
        // Removed before the pause, so what still goes off during it isn't counted; the pause lets
        // the next run begin from rest.
        Hero.onAttackRoutine -= countBlow;
        Hero.onUseSkillRoutine -= countRoll;
        Step(100);
        return (blows, rolls);
    }

    // How many frames later he moves.
    private static int Roll()
    {
        var start = Hero.EntityTransform.Position;
        // Held for the first frame only. Having moved means more than 0.05 units from the start,
        // so tiny shifts don't count.
        Keyboard.Set(Key.Space, true);
        for (var frame = 1; frame < 100; frame++)
        {
            Step(1, 1 / 60.0);
            Keyboard.Set(Key.Space, false);
            if (Vector3.Distance(start, Hero.EntityTransform.Position) > 0.05f)
                return frame;
        }
        // He didn't move in 99 frames. The number lies outside the range each caller allows, so
        // the test fails there.
        return int.MaxValue;
    }
}
