/*
 * Checks whom Ann's attack key, Tab, skills and clicks pick out among several monsters and
 * friends. Each test places them at chosen distances, gives them targets to tell fighters from
 * idlers, lets some steps pass, then presses a key or uses a skill. The outcome is read from
 * Controller.Marked, from Controller.SelectedGameEntity or from who has lost life. Monsters mostly
 * start with 5000 life, so a single lost point shows who was hit and nobody falls too early. Where
 * a monster must stay put, its activity component is switched off.
 */
using Engine.Devices;
using Engine.Space;

namespace Control;

/// <summary>Whom the player means stays the same for blows, skills and the key for the next foe.</summary>
public sealed class TargetTests : ControlTest
{
    /// <summary>Whoever goes up to a hen at the edge of a village still stands where nobody strikes.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(12, true)]
    [InlineData(14.5f, false)]
    public void Beasts_are_sheltered_as_far_as_a_sword_reaches_out(float away, bool isSheltered)
    {
        var peace = new GameObject("Peace");
        // The ball reaches 10 from the origin. A hen at 12 is outside it and still sheltered, one
        // at 14.5 is not, so the margin lies between 2 and 4.5.
        var ball = peace.Add<SphereCollider>();
        (ball.Radius, ball.IsTrigger) = (10, true);
        peace.Add<SafeArea>();
        var hen = SpawnMonster(new Vector3(0, 0, away));
        Step(3);
        Assert.Equal(isSheltered, SafeArea.Shelters(hen));
    }

    /// <summary>He stands a little aside, and another one right ahead behind him.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1.2f)]
    [InlineData(-2)]
    public void Who_runs_up_to_a_foe_strikes_him_and_not_the_next(float aside)
    {
        var first = Hostile(SpawnMonster(new Vector3(aside, 0, 9), 5000));
        var second = Hostile(SpawnMonster(new Vector3(0, 0, 14), 5000));
        Step(30);
        Keyboard.Set(Key.W, true);
        // V is pressed while W is still held, so the choice is made on the run, with the second
        // foe straight ahead and the first up to 2 aside.
        Press(Key.V);
        Step(2);
        Assert.Same(first, Controller.Marked);
        Step(40);
        Keyboard.Set(Key.W, false);
        // Both halves are needed: the first must be hurt, and no blow may have reached the one
        // behind him.
        Assert.Equal((true, 5000), (first.CurrentHp < 5000, second.CurrentHp));
    }

    public enum Doing { Nothing, Hunting, HuntingFriend }

    /// <summary>Who is far off and does nothing isn't meant by any key, and a line says so.</summary>
    [Theory]
    [InlineData(9, Doing.Nothing, true, true)]
    [InlineData(13, Doing.Nothing, true, false)]
    [InlineData(14, Doing.Nothing, false, true)] // game
    [InlineData(18, Doing.Nothing, false, false)]
    [InlineData(14, Doing.Hunting, true, true)]
    [InlineData(14, Doing.HuntingFriend, true, true)]
    public void Each_key_is_for_the_same_ones(float distance, Doing doing, bool isHostile, bool isMeant)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var beast = SpawnMonster(new Vector3(0, 0, distance), 5000);
        if (isHostile)
            Hostile(beast);
        beast.Get<MonsterActivityComponent>()?.Enabled = false;
        // The target is what makes a beast a hunter. At 14 a hostile one is meant if it hunts Ann
        // or her friend, while an idle one is already left out at 13. A friend is spawned only for
        // the case that needs him.
        beast.SetTargetEntity(doing switch { Doing.Hunting => Ann, Doing.HuntingFriend => SpawnFriend(new Vector3(1.5f, 0, distance)), _ => null });
        Step(30);
        var told = 0;
        void Count(UIFormatKeys format, string[] args) => told++;
        // Count stays on the event for both rounds and is taken off after the loop, so that
        // messages of later tests don't reach it.
        ClientGenericActions.onClientReceiveFormattedGameMessage += Count;
        foreach (var isSkill in new[] { true, false })
        {
            // Each round counts for itself, or a message told for the skill would be added to that
            // for V.
            told = 0;
            if (isSkill)
                Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
            else
                Press(Key.V);
            Step(4);
            // Whoever is meant gets selected without a word. Otherwise nothing is selected and
            // exactly one message comes, so silence fails as well as telling twice.
            Assert.Equal((isMeant ? beast : null, isMeant ? 0 : 1), (Controller.SelectedGameEntity, told));
            // The skill may have set her walking. Her way, her target and her place are put back,
            // so that V starts from the same distance as the skill did.
            Controller.EndWay();
            Controller.ClearTarget(false);
            Ann.Teleport(Vector3.Zero, Quaternion.Identity, false);
            Step(60);
        }
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Count;
    }

    /// <summary>His name has left the screen, too.</summary>
    [Theory]
    [InlineData(Key.V)]
    [InlineData(null)] // a skill
    public void No_press_leads_back_to_whom_she_has_left_behind(Key? key)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var chosen = Hostile(SpawnMonster(new Vector3(0, 0, 8), 5000));
        chosen.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(30);
        Press(Key.Tab);
        Assert.Same(chosen, Controller.Marked);
        // This puts her 14 beyond him, and he can't follow because his activity is off. The 200
        // steps give the old choice time to lapse before the press.
        Ann.Teleport(new Vector3(0, 0, 22), Quaternion.Identity, false);
        Step(200);
        if (key is { } pressed)
            Press(pressed);
        else
            Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        Step(40);
        // Staying within 1 of the new place shows that she hasn't set out for him again.
        Near(new Vector3(0, 0, 22), Ann.EntityTransform.Position, 1);
    }

    /// <summary>
    /// The order matters: the test compares with &gt;=, so the values with a friend must stay
    /// behind the others. Ahead or behind is decided by the sign of the distance alone.
    /// </summary>
    public enum Prey { Hare, Wolf, WolfAtFriend, WolfAtFriendBehind }

    /// <summary>What stands in the mark is hit, wherever V would go.</summary>
    [Theory]
    [InlineData(Prey.Hare, 4, false)]
    [InlineData(Prey.Hare, 9, true)]
    [InlineData(Prey.Wolf, 9, false)]
    [InlineData(Prey.WolfAtFriend, 17, false)]
    [InlineData(Prey.WolfAtFriendBehind, -17, false)]
    [InlineData(Prey.WolfAtFriendBehind, -14, true)]
    public void A_skill_hits_whoever_is_marked(Prey prey, float distance, bool hasBow)
    {
        if (hasBow)
            TakeBow();
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var beast = SpawnMonster(new Vector3(1, 0, distance), 5000);
        if (prey != Prey.Hare)
            Hostile(beast);
        if (prey >= Prey.WolfAtFriend)
            beast.SetTargetEntity(SpawnFriend(new Vector3(2.2f, 0, distance)));
        Step(30);
        // No key has been pressed yet, so the mark has come up by itself. The skill then has to go
        // to that same beast.
        Assert.Same(beast, Controller.Marked);
        Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
        // Long enough to walk up to a beast 17 away before the blow.
        Step(110);
        Assert.True(beast.CurrentHp < 5000, $"{Ann.EntityTransform.Position} {Controller.SelectedGameEntity}");
    }

    /// <summary>With who fights her she goes on by herself. Then comes who fights her friend, then the nearest; so it is for each way to choose.</summary>
    [Theory]
    [InlineData(Key.V)]
    [InlineData(Key.Tab)]
    [InlineData(null)] // a skill
    public void After_a_fall_the_next_choice_is_whoever_fights(Key? key)
    {
        Teach(new() { Name = "Blow", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var felled = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 1));
        // At the start he is about 6.1 away and the one at her friend about 8.5. If only nearness
        // counted, he would come before that one.
        var idle = Hostile(SpawnMonster(new Vector3(1, 0, 6), 5000));
        var atFriend = Hostile(SpawnMonster(new Vector3(-3, 0, -8), 5000));
        var atHer = Hostile(SpawnMonster(new Vector3(2.5f, 0, -3), 5000));
        atFriend.SetTargetEntity(SpawnFriend(new Vector3(-3, 0, -9.2f)));
        atHer.SetTargetEntity(Ann);
        felled.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(felled);
        for (var i = 0; i < 100 && !felled.IsDead(); i++)
            Step();
        Step(40);
        foreach (var next in new[] { atHer, atFriend, idle })
        {
            // She has moved and turned in the earlier fights, so he is set 6 ahead of the camera,
            // level with the ground, where a key can find him.
            if (next == idle)
                idle.Teleport(Ann.EntityTransform.Position + MapPlane.Along(Engine.Pictures.Camera.Main!.Transform.Forward) * 6, Quaternion.Identity, false);
            Step(2);
            // The one who fights her must be selected without any press. Only the other two need
            // the key or the skill.
            if (next == atHer)
                Step(3);
            else if (key is { } pressed)
                Press(pressed);
            else
                Controller.UseHotkey(HotkeyType.Skill, "Blow", default);
            Step(3);
            Assert.Same(next, Controller.SelectedGameEntity);
            // Taking his life directly leaves out the length of a fight. The 100 steps let his
            // fall pass before the next choice.
            next.CurrentHp = 0;
            Step(100);
        }
    }

    /// <summary>Her friend is chased by somebody far off, whom she may have hurt and chosen before. Who stands beside her may not have begun yet.</summary>
    [Theory]
    [InlineData(false, null)]
    [InlineData(false, Key.V)]
    [InlineData(false, Key.Tab)]
    [InlineData(true, null)]
    [InlineData(true, Key.V)]
    public void Who_stands_beside_her_comes_before_who_is_far_off(bool wasFarChosen, Key? key)
    {
        var friend = SpawnFriend(new Vector3(3, 0, 16));
        var felled = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 1));
        var far = Hostile(SpawnMonster(new Vector3(3, 0, 14.5f), 5000));
        // He is about 2.5 from her, the far one about 14.8. He has a target only in the cases
        // where the far one was chosen before, otherwise he is idle.
        var beside = Hostile(SpawnMonster(new Vector3(-2.4f, 0, -0.5f), 5000));
        far.CurrentHp = 4000;
        foreach (var (foe, target) in new[] { (felled, Ann), (far, friend), (beside, wasFarChosen ? friend : null) })
        {
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
            foe.SetTargetEntity(target);
        }
        Step(3);
        // With the far one chosen, the near foe is removed by hand and she is sent off. Otherwise
        // she fells the near foe herself, and the choice after that fall is what counts.
        if (wasFarChosen)
        {
            felled.CurrentHp = 0;
            Controller.SetTarget(far, TargetActionType.Attack, true);
        }
        else
        {
            Controller.SetTarget(felled);
        }
        Step(wasFarChosen ? 500 : 60);
        Assert.True(felled.IsDead());
        if (key is { } pressed)
            Press(pressed);
        Step(5);
        // Without a key only the mark can tell whom she would turn to. After a press he must
        // really be selected.
        Assert.Same(beside, key is null ? Controller.Marked : Controller.SelectedGameEntity);
    }

    /// <summary>Whoever strikes her from beside comes before who stands nearer to the archer, and each comes once before it begins anew.</summary>
    [Theory]
    [InlineData(14, false)]
    [InlineData(14, true)]
    [InlineData(22, true)]
    public void From_an_archer_far_away_the_key_leads_to_who_strikes_her(float distance, bool hasBow)
    {
        if (hasBow)
            TakeBow();
        var archer = Hostile(SpawnMonster(new Vector3(0, 0, distance), 5000));
        var idle = Hostile(SpawnMonster(new Vector3(1, 0, 5), 5000));
        var guard = Hostile(SpawnMonster(new Vector3(6, 0, 0), 5000));
        archer.SetTargetEntity(Ann);
        guard.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(archer);
        Step(20);
        var isOutOfShot = distance > 20; // and so she fights the guard already
        // At 14 the archer is her target, so Tab goes to the guard, then the idle one, and then
        // starts again with guard and archer. At 22 she is on the guard already, so the idle one
        // comes first and the archer doesn't come up. The keys are pressed only while Assert.Equal
        // reads the sequence.
        Assert.Equal(isOutOfShot ? [idle, guard, idle, guard] : [guard, idle, guard, archer], Enumerable.Range(0, 4).Select(_ =>
        {
            Press(Key.Tab);
            return Controller.SelectedGameEntity;
        }));
    }

    [Fact]
    public void In_a_fight_no_press_too_many_chooses_a_chief_who_sits_there()
    {
        var chief = Hostile(SpawnMonster(new Vector3(0, 0, 12), 50000));
        chief.Level = Ann.Level + 5;
        var guards = new[] { Hostile(SpawnMonster(new Vector3(1, 0, 2), 5000)), Hostile(SpawnMonster(new Vector3(-1, 0, 2), 5000)) };
        foreach (var guard in guards)
            guard.SetTargetEntity(Ann);
        Step(5);
        // Four presses for two guards go past the end of the round, where the idle chief would be
        // next if he counted.
        for (var i = 0; i < 4; i++)
        {
            Press(Key.Tab);
            Assert.Contains(Controller.SelectedGameEntity, guards);
        }
    }

    /// <summary>Somebody else bites her while he is out of reach.</summary>
    [Fact]
    public void After_a_skill_she_still_means_whom_she_has_chosen()
    {
        // A reach of 2.8 and an angle of 200 take in both wolves, who stand about 1.1 and 1.3 from
        // her. The skill therefore doesn't decide by itself whom she means.
        Teach(new() { Name = "Sweep", skillAttackType = Skill.SkillAttackType.Normal, damageInfo = new() { damageType = DamageType.Melee, hitDistance = 2.8f, hitFov = 200 } });
        var (chosen, other) = (Hostile(SpawnMonster(new Vector3(-0.5f, 0, 1), 5000)), Hostile(SpawnMonster(new Vector3(1, 0, 0.8f), 5000)));
        foreach (var wolf in new[] { chosen, other })
        {
            wolf.SetTargetEntity(Ann);
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        }
        Step(3);
        Controller.SetTarget(chosen, TargetActionType.Attack, true);
        Step(5);
        Controller.UseHotkey(HotkeyType.Skill, "Sweep", default);
        // He is moved only once he has been hurt, so that he was really being fought before he
        // gets out of reach.
        for (var i = 0; i < 100 && chosen.CurrentHp == 5000; i++)
            Step();
        chosen.Teleport(new Vector3(-9, 0, 1), Quaternion.Identity, false);
        Step(60);
        // She must go on with the other one and not run after the chosen one, who is now at x =
        // -9.
        Assert.True(other.CurrentHp < 5000 && Ann.EntityTransform.Position.X > -2, $"{other.CurrentHp} {Ann.EntityTransform.Position}");
        // Back beside her he must be selected again without a press, although she has been
        // fighting the other meanwhile.
        chosen.Teleport(new Vector3(-1, 0, 1), Quaternion.Identity, false);
        Step(30);
        Assert.Same(chosen, Controller.SelectedGameEntity);
    }

    public enum Way { Click, Tab, Blow }

    /// <summary>Although another one bites on the way, is weaker and dazed.</summary>
    [Theory]
    [InlineData(Way.Click, false)]
    [InlineData(Way.Tab, false)]
    [InlineData(Way.Blow, false)]
    [InlineData(Way.Blow, true)]
    public void Whom_she_has_chosen_stays_chosen(Way way, bool hasBow)
    {
        if (hasBow)
            TakeBow();
        var daze = new StatusEffect { Name = "Daze", buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 9 } } };
        GameInstance.AddStatusEffects([daze]);
        // V has to find him by itself, and without a bow it is tried at 9. Tab, the click and the
        // bow are tried at 11.
        var archer = Hostile(SpawnMonster(new Vector3(0, 0, way == Way.Blow && !hasBow ? 9 : 11), 5000));
        Step(10);
        if (way == Way.Click)
            ClickAt(archer.EntityTransform.Position + Vector3.UnitY);
        else
            Press(way == Way.Tab ? Key.Tab : Key.V);
        Press(Key.V);
        // He appears only after the choice is made, so he can't be picked first. Being nearer,
        // hurt, dazed and after her, he is the tempting one.
        var guard = Hostile(SpawnMonster(new Vector3(1.5f, 0, 2), 5000));
        guard.CurrentHp = 4000;
        guard.SetTargetEntity(Ann);
        Step(20);
        guard.ApplyBuff(daze.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Step(20);
        // Pressing again is the real trial: V must go on with the archer and not choose afresh.
        Press(Key.V);
        for (var i = 0; i < 400 && archer.CurrentHp == 5000; i++)
        {
            Step();
            Assert.Same(archer, Controller.Marked);
        }
        // The guard started with 4000, so exactly 4000 means that no blow strayed to him on the
        // way.
        Assert.Equal((true, 4000), (archer.CurrentHp < 5000, guard.CurrentHp));
    }

    /// <summary>What stuns is for who winds up. The blows after it are for whom she has chosen, who may be some steps away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_skill_for_another_changes_no_choice(bool isFar)
    {
        // Winding up takes 2, which leaves time for Bash to meet the bear while he is still at it.
        var blow = new HeavyBlow { Name = "Crush", defaultTitle = "Crush", radius = new() { baseAmount = 1.5f }, castDuration = new() { baseAmount = 2 } };
        GameInstance.AddSkills([blow]);
        var daze = new StatusEffect { Name = "Daze", buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 1 } } };
        Teach(new() { Name = "Bash", skillAttackType = Skill.SkillAttackType.BasedOnWeapon, applyStatusEffect = [new() { statusEffect = daze, buffLevel = new() { baseAmount = 1 } }] });
        var (bear, wolf) = (SpawnMonster(new Vector3(1, 0, 0.8f), 5000, blow), Hostile(SpawnMonster(new Vector3(-0.5f, 0, isFar ? 9 : 1), 5000)));
        bear.SetTargetEntity(Ann);
        wolf.SetTargetEntity(Ann);
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(3);
        // In the far case she is still walking to the wolf when the bear begins. In the near one
        // she is already attacking him.
        if (isFar)
            Controller.SetTarget(wolf); // she is on the way
        else
            Controller.SetTarget(wolf, TargetActionType.Attack, true);
        bear.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(Vector3.Zero));
        Step(4);
        Controller.UseHotkey(HotkeyType.Skill, "Bash", default);
        Step(4);
        // Checked only 4 steps after the skill, when it must have hit the bear and nothing may
        // have hit the wolf yet.
        Assert.Equal((true, 5000), (bear.CurrentHp < 5000, wolf.CurrentHp));
        // From 9 away she needs longer to reach the wolf. By then he must be hurt and still be the
        // one selected, without another press.
        Step(isFar ? 160 : 60);
        Assert.Equal((true, wolf), (wolf.CurrentHp < 5000, Controller.SelectedGameEntity));
    }

    /// <summary>The two are so close together that one seldom hits the right one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverClicksOnAFriendInAFightMeansHisFoe(bool isBeset)
    {
        var (friend, wolf) = MeetBoth(new Vector3(0, 0, 6), new Vector3(0.8f, 0, 6), isBeset);
        Ann.IsWeaponsSheathed = true;
        Step(20);
        // The click is aimed at the friend in both cases, and the wolf stands only 0.8 beside him.
        // Only the wolf's target decides who gets selected.
        ClickAt(friend.EntityTransform.Position + Vector3.UnitY);
        Assert.Equal(isBeset ? wolf : friend, Controller.SelectedGameEntity);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheAttackLeadsToAFriendInNeedFromFartherOff(bool isBeset)
    {
        // The wolf is about 25 away, far beyond the 13 at which an idle foe is no longer meant.
        // What brings her there is that he fights her friend.
        var (_, wolf) = MeetBoth(new Vector3(0, 0, 22), new Vector3(1, 0, 25), isBeset);
        Step(20);
        Press(Key.V);
        Step(200);
        Assert.Equal(isBeset, wolf.CurrentHp < 5000);
    }

    /// <summary>
    /// Places a friend and a hostile wolf who doesn't act by himself. The two cases differ only in
    /// whether the wolf has the friend as his target.
    /// </summary>
    private (PlayerCharacterEntity Friend, BaseMonsterCharacterEntity Wolf) MeetBoth(Vector3 friendAt, Vector3 wolfAt, bool isBeset)
    {
        var (friend, wolf) = (SpawnFriend(friendAt), Hostile(SpawnMonster(wolfAt, 5000)));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        wolf.SetTargetEntity(isBeset ? friend : null);
        return (friend, wolf);
    }

    /// <summary>
    /// Sharing party 1 is what ties Bob to Ann, so her own PartyId is set here too. Tests that
    /// don't call this leave it untouched.
    /// </summary>
    private PlayerCharacterEntity SpawnFriend(Vector3 place)
    {
        var bob = Spawn<PlayerCharacterEntity>("Bob", place, player => (player.Id, player.DataId) = ("bob", Class.DataId));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        bob.CurrentHp = 100;
        return bob;
    }
}
