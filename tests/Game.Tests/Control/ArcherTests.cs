/*
 * Plays an archer through keys, clicks and hotkeys and checks whom she shoots at, when she walks
 * and when she stays. A case usually spawns foes, sets them on her with SetTargetEntity, steps
 * some frames so that the controller notices, gives the input and steps again before it compares
 * life, choice or position. Foes with 5000 life outlast the case while any loss betrays a hit, and
 * those with 1 fall to the first. Handlers on the static ClientGenericActions are taken off again,
 * or they would hear later tests.
 */
using Engine.Devices;

namespace Control;

/// <summary>What archers expect who keep away from their enemies.</summary>
public class ArcherTests : ControlTest
{
    /// <summary>
    /// xUnit makes a new instance for each case, so each begins with the bow.
    /// </summary>
    public ArcherTests() => TakeBow();

    /// <summary>
    /// She backs off with S held while the skill is ordered at a foe 28 away. With another at 8 the
    /// skill goes off once; with him at 25 it isn't used at all, and the order must not wait for
    /// later.
    /// </summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(25, false)]
    public void Who_backs_off_shoots_at_whom_he_reaches_and_never_runs_back(float nearest, bool isShot)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var used = 0;
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => used++;
        var near = Hostile(SpawnMonster(new Vector3(2, 0, nearest), 5000));
        var far = Hostile(SpawnMonster(new Vector3(0, 0, 28), 5000));
        near.SetTargetEntity(Ann);
        far.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(far, TargetActionType.Attack, true);
        Keyboard.Set(Key.S, true);
        Step(5);
        Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(10);
        // The second value matters only where no shot is expected: there the skill must not be
        // under way any more. In the other case it is false by itself.
        Assert.Equal((isShot ? 1 : 0, false), (used, Controller.IsUnderWay(GameInstance.Skills.Values.Single(skill => skill.Id == "Shot")) && !isShot));
        Step(30);
        Keyboard.Set(Key.S, false);
        // Taken after S comes up. An order left over for the far foe would now carry her off from
        // here.
        var place = Ann.EntityTransform.Position;
        Step(60);
        Near(place, Ann.EntityTransform.Position, 0.5f);
    }

    /// <summary>
    /// Her direction is measured inside the attack event, at the moment a shot begins, because
    /// between shots she backs away from the wolf.
    /// </summary>
    [Fact]
    public void Who_backs_off_turns_to_his_enemy_for_each_shot()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 4), 5000));
        wolf.SetTargetEntity(Ann);
        var (shots, turned) = (0, 0);
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) =>
        {
            shots++;
            // For unit vectors a product above 0.9 means that she faces him to within about 26
            // degrees.
            turned += Vector3.Dot(Ann.EntityTransform.Forward, (wolf.EntityTransform.Position - Ann.EntityTransform.Position).Normalized()) > 0.9f ? 1 : 0;
        };
        Step(3);
        Keyboard.Set(Key.S, true);
        for (var i = 0; i < 100; i++)
        {
            Press(Key.V);
            Step(2);
        }
        Keyboard.Set(Key.S, false);
        // Without a least number of shots the next line would also hold for an archer who doesn't
        // shoot, as 0 equals 0.
        Assert.InRange(shots, 4, 400);
        Assert.Equal(shots, turned);
    }

    /// <summary>Also if she lets go of the key, steps aside by a click or rolls: she would waste her best shot on whoever has just run up to her.</summary>
    [Theory]
    [InlineData(12, false, false)]
    [InlineData(12, true, false)]
    [InlineData(5, false, false)]
    [InlineData(12, false, true)]
    public void Whom_she_shoots_at_gives_way_to_who_bites_only_out_of_reach(float distance, bool isChosen, bool getsAway)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var first = Hostile(SpawnMonster(new Vector3(0, 0, distance), 5000));
        first.SetTargetEntity(Ann);
        Step(3);
        // The fight begins either by choosing him or by holding V, not by both.
        if (isChosen)
            Controller.SetTarget(first);
        Keyboard.Set(Key.V, !isChosen);
        Step(20);
        // He must have been hit before the biter comes, since the case is about leaving somebody
        // she already shoots at.
        Assert.True(first.CurrentHp < 5000);
        var biter = Hostile(SpawnMonster(new Vector3(-1, 0, -1), 5000));
        biter.SetTargetEntity(Ann);
        Step(40);
        // The biter stands about 1.4 away for 40 frames and still draws no arrow, as the first can
        // be reached.
        Assert.Equal((5000, first), (biter.CurrentHp, Controller.Marked));
        Keyboard.Set(Key.V, false);
        ClickAt(new Vector3(1.5f, 0, 0));
        Step(40);
        // At 35 he is out of her reach, which is what hands the next shot to the biter.
        if (getsAway)
            first.Teleport(new Vector3(0, 0, 35), Quaternion.Identity, false);
        Step(5);
        foreach (var means in new[] { FightingTests.Means.Key, FightingTests.Means.Skill })
        {
            // Both get their full life back before each means, so the comparison tells whom this
            // one press or skill has hit.
            biter.CurrentHp = first.CurrentHp = 5000;
            if (means == FightingTests.Means.Key)
                Press(Key.V);
            else
                Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
            Step(20);
            Assert.Equal((getsAway, !getsAway), (biter.CurrentHp < 5000, first.CurrentHp < 5000));
        }
    }

    /// <summary>Whatever she presses. A trunk hides him, and the other bites.</summary>
    [Fact]
    public void Whom_she_shot_at_gives_way_to_who_bites_once_a_trunk_hides_him()
    {
        // Layer 12 now stops attacks, and the trunk below is put on it.
        Game.attackObstacleLayers = [12];
        var places = LearnRain();
        new GameObject("Bar").Add<UICharacterHotkeys>();
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 12), 5000));
        first.SetTargetEntity(Ann);
        // Without his activity he stays where he is, so that the trunk at 8 remains on the line to
        // him at 12.
        first.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(3);
        Press(Key.V);
        Step(20);
        Assert.True(first.CurrentHp < 5000);
        var trunk = new GameObject("Trunk") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (trunk.Transform.Position, trunk.Size) = (new Vector3(0, 1.5f, 8), new Vector3(1, 3, 1));
        var biter = Hostile(SpawnMonster(new Vector3(-1, 0, -1), 5000));
        biter.SetTargetEntity(Ann);
        biter.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(20);
        Assert.Same(biter, Controller.Marked);
        // The skill is opened first, so that V has to settle where it falls before it can mean an
        // attack.
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
        Step(2);
        Keyboard.Set(Key.V, true);
        // Looked at after each single frame, because a mark that jumps back to the hidden foe for
        // a moment would be missed at the end.
        for (var i = 0; i < 40; i++)
        {
            Step();
            Assert.Same(biter, Controller.Marked);
        }
        Keyboard.Set(Key.V, false);
        // Assert.Single also makes sure that holding V for 40 frames has cast the skill just once.
        Near(biter.EntityTransform.Position, Assert.Single(places), 0.6f);
        Assert.True(biter.CurrentHp < 5000);
    }

    /// <summary>Between trees each step hides one of them. Even if she has to shoot the other meanwhile, the next arrow is for him again.</summary>
    [Theory]
    [InlineData(8, false)]
    [InlineData(30, true)]
    public void Whom_a_trunk_hides_is_still_her_choice(int frames, bool givesWay)
    {
        Game.attackObstacleLayers = [12];
        // The line to the chosen one runs straight ahead through the place of the later trunk at
        // 8, while the other stands to the left and nearer than the trunk, so he stays free to be
        // hit.
        var (chosen, other) = (Hostile(SpawnMonster(new Vector3(0, 0, 12), 5000)), Hostile(SpawnMonster(new Vector3(-3, 0, 4), 5000)));
        foreach (var archer in new[] { chosen, other })
        {
            archer.SetTargetEntity(Ann);
            archer.Get<MonsterActivityComponent>()?.Enabled = false;
        }
        Step(3);
        Controller.SetTarget(chosen, TargetActionType.Attack, true);
        Press(Key.V);
        Step(20);
        Assert.Equal((true, 5000), (chosen.CurrentHp < 5000, other.CurrentHp));
        var trunk = new GameObject("Trunk") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (trunk.Transform.Position, trunk.Size) = (new Vector3(0, 1.5f, 8), new Vector3(1, 3, 1));
        Step(frames);
        // After 8 frames out of sight the choice still holds; after 30 the mark has passed to the
        // other.
        Assert.Same(givesWay ? other : chosen, Controller.Marked);
        if (givesWay)
            Press(Key.V);
        Step(givesWay ? 20 : 1);
        Assert.Equal(givesWay, other.CurrentHp < 5000);
        // With the trunk gone the mark must return to the chosen one without any input.
        trunk.GameObject.Destroy();
        Step(20);
        Assert.Same(chosen, Controller.Marked);
        // Full life for both, so that the last arrow alone shows whom it was for.
        chosen.CurrentHp = other.CurrentHp = 5000;
        Press(Key.V);
        Step(20);
        Assert.Equal((true, 5000), (chosen.CurrentHp < 5000, other.CurrentHp));
    }

    /// <summary>He bites from beside the camera, and the pointer still rests on the other, for whom the skill was.</summary>
    [Fact]
    public void After_an_area_skill_on_another_the_arrows_are_for_who_bites()
    {
        LearnRain();
        new GameObject("Bar").Add<UICharacterHotkeys>();
        var (biter, far) = (Hostile(SpawnMonster(new Vector3(-2.5f, 0, -3), 5000)), Hostile(SpawnMonster(new Vector3(1, 0, 12), 5000)));
        foreach (var wolf in new[] { biter, far })
        {
            wolf.SetTargetEntity(Ann);
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        }
        Step(20);
        // One unit above his feet, so that the pointer rests on his body and not on the ground.
        var pixel = Engine.Pictures.Camera.Main!.WorldToScreen(far.EntityTransform.Position + Vector3.UnitY);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Step(3);
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
        Step(20);
        Press(Key.V);
        Step(20);
        // Life tells more than the selection here: the far one must still have all of his 5000,
        // although the pointer hasn't left him.
        Assert.Equal((biter, true, 5000), (Controller.SelectedGameEntity, biter.CurrentHp < 5000, far.CurrentHp));
    }

    /// <summary>The arrow would end in the next tree.</summary>
    [Theory]
    [InlineData(25, false, false, true)] // after some steps
    [InlineData(25, true, false, false)]
    [InlineData(6, false, true, false)]
    public void The_key_wastes_no_arrow_on_whoever_is_chosen_and_cant_be_hit(float distance, bool isBackingOff, bool runsHome, bool isShot)
    {
        var deer = SpawnMonster(new Vector3(0, 0, distance), 5000);
        // An immune deer stands for one that runs home: 6 away and in plain reach, but an arrow
        // would do nothing.
        deer.IsImmune = runsHome;
        var distances = new List<float>();
        // Distances are noted as each shot begins, since she may walk before and after it.
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => distances.Add(Vector3.Distance(Ann.EntityTransform.Position, deer.EntityTransform.Position));
        Step(3);
        Controller.SetTarget(deer, TargetActionType.Attack, true);
        Keyboard.Set(Key.S, isBackingOff);
        Step(2);
        Press(Key.V);
        Step(100);
        Keyboard.Set(Key.S, false);
        // The next line holds for an empty list too, so whether she shot at all is settled here.
        // From 25 she first has to come within 16.
        Assert.Equal(isShot, distances.Count > 0);
        Assert.All(distances, away => Assert.InRange(away, 0, 16));
    }

    /// <summary>Also beside where he was a moment ago; a step away from him one walks.</summary>
    [Theory]
    [InlineData(0.9f, true)]
    [InlineData(2.5f, false)]
    public void A_click_that_only_just_misses_who_hunts_him_is_no_step_towards_him(float aside, bool isMeant)
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 7), 5000));
        wolf.SetTargetEntity(Ann);
        Step(2);
        // His place is read only now, because he hunts her and may have moved during the two
        // steps.
        ClickAt(wolf.EntityTransform.Position + new Vector3(aside, 0, 0));
        Step(3);
        // Choosing him and walking exclude each other: 0.9 beside him selects the wolf and leaves
        // her within 0.1 of the start, while 2.5 beside him moves her and selects nobody.
        Assert.Equal((isMeant, !isMeant), (Controller.SelectedGameEntity == wolf, Ann.EntityTransform.Position.Length() > 0.1f));
    }

    /// <summary>Although he doesn't hunt anybody yet.</summary>
    [Theory]
    [InlineData(0.7f, true)]
    [InlineData(4, false)]
    public void A_click_on_a_friend_is_for_the_foe_beside_him(float aside, bool isForFoe)
    {
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(0, 0, 6), player => (player.Id, player.DataId) = ("bob", Class.DataId));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        // He stands beside Bob, who shares her party. At 0.7 the click on Bob is taken for the
        // wolf, at 4 it stays with Bob.
        var wolf = Hostile(SpawnMonster(new Vector3(aside, 0, 6), 5000));
        Step(2);
        ClickAt(bob.EntityTransform.Position + Vector3.UnitY * 0.3f);
        Step(3);
        Assert.Same(isForFoe ? wolf : bob, Controller.SelectedGameEntity);
    }

    /// <summary>
    /// Both hunt her, one 9 behind the camera's view and one about 12 ahead. Distance alone would
    /// choose the first; either means must choose the second.
    /// </summary>
    [Theory]
    [InlineData(FightingTests.Means.Key)]
    [InlineData(FightingTests.Means.Skill)]
    public void Whom_he_sees_comes_before_who_is_nearer_behind_the_camera(FightingTests.Means means)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var hidden = Hostile(SpawnMonster(new Vector3(0, 0, -9), 5000));
        var seen = Hostile(SpawnMonster(new Vector3(1, 0, 12), 5000));
        hidden.SetTargetEntity(Ann);
        seen.SetTargetEntity(Ann);
        Step(2);
        if (means == FightingTests.Means.Key)
            Press(Key.V);
        else
            Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(3);
        Assert.Same(seen, Controller.SelectedGameEntity);
    }

    /// <summary>Although something else stands nearer.</summary>
    [Theory]
    [InlineData(FightingTests.Means.Key)]
    [InlineData(FightingTests.Means.Skill)]
    public void Whom_he_points_at_is_meant_before_the_fight_has_begun(FightingTests.Means means)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        // A bystander about 8.2 away, nearer than the wolf at about 10.2. Neither hunts her, so
        // there is no fight yet that could decide instead of the pointer.
        SpawnMonster(new Vector3(-2, 0, 8), 5000);
        var wolf = SpawnMonster(new Vector3(2, 0, 10), 5000);
        Step(3);
        var pixel = Engine.Pictures.Camera.Main!.WorldToScreen(wolf.EntityTransform.Position + Vector3.UnitY);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        // One frame for the controller to see the new pointer before the press.
        Step();
        if (means == FightingTests.Means.Key)
            Press(Key.V);
        else
            Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(3);
        Assert.Same(wolf, Controller.SelectedGameEntity);
    }

    /// <summary>Also when it comes while he still draws the last one.</summary>
    [Theory]
    [InlineData(1, 200)]
    [InlineData(3, 12)]
    public void Each_press_is_one_arrow(int presses, int framesBetween)
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 8), 5000));
        wolf.SetTargetEntity(Ann);
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Step(3);
        for (var i = 0; i < presses; i++)
        {
            Press(Key.V);
            // Waits for the arrow of this press, though at most 200 frames. After 12 more the next
            // press comes, while the last one is still being drawn; it must be kept and not lost.
            for (var frames = 0; shots <= i && frames < 200; frames++)
                Step();
            Step(framesBetween);
        }
        // Time enough for an arrow too many to show itself.
        Step(200);
        Assert.Equal(presses, shots);
    }

    /// <summary>
    /// The foe is destroyed here and not killed, so no death tells the controller that he is gone.
    /// V stays down throughout, and the next one has to be hit without a new press.
    /// </summary>
    [Fact]
    public void A_foe_who_vanishes_doesnt_keep_him_from_the_next()
    {
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 6), 5000));
        first.SetTargetEntity(Ann);
        Step(3);
        Keyboard.Set(Key.V, true);
        Step(20);
        first.NetworkDestroy();
        Step(40);
        var next = Hostile(SpawnMonster(new Vector3(2, 0, 9), 5000));
        next.SetTargetEntity(Ann);
        Step(60);
        Keyboard.Set(Key.V, false);
        Assert.True(next.CurrentHp < 5000);
    }

    /// <summary>
    /// A null key stands for the skill, which has to refuse in the same way as the two keys.
    /// </summary>
    [Theory]
    [InlineData(Key.V)]
    [InlineData(Key.Tab)]
    [InlineData(null)]
    public void Without_anybody_to_hit_no_arrow_is_wasted_and_he_says_so(Key? key)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var (shots, told) = (0, new List<UITextKeys>());
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Ann.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => shots++;
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        if (key is null)
            Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        else
            Keyboard.Set(key.Value, true);
        Step(20);
        // One message while the key is still down. The count after its release must also be 1, so
        // neither holding the key nor letting it go says it again.
        Assert.Equal([UITextKeys.UI_ERROR_NO_SKILL_TARGET], told); // before the key comes up
        if (key is not null)
            Keyboard.Set(key.Value, false);
        Step(20);
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        Assert.Equal((0, 1), (shots, told.Count));
    }

    [Fact]
    public void Who_has_held_the_attack_shoots_on_once_he_lets_go()
    {
        Keyboard.Set(Key.V, true);
        Step(20);
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 8), 5000)); // the press is for him, too
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        // Two arrows are awaited while the key is held, so that the fight is well under way before
        // it comes up.
        for (var frames = 0; shots < 2 && frames < 300; frames++)
            Step();
        Keyboard.Set(Key.V, false);
        Step(300);
        // At least five in all, though the wait ended at two: she shoots on by herself after the
        // release.
        Assert.True(shots > 4, $"{shots} arrows");
        Assert.Same(wolf, Controller.SelectedGameEntity);
    }

    /// <summary>Whoever presses V wants more arrows.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_doesnt_end_a_fight_that_a_click_or_a_skill_began(bool isSkill)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 8), 5000));
        wolf.SetTargetEntity(Ann);
        Step(3);
        if (isSkill)
            Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        else
            Controller.SetTarget(wolf);
        Step(20);
        // A press for a single arrow could end a fight that goes on by itself. Shots are counted
        // only after it, and at least 4 must follow.
        Press(Key.V);
        Step(20);
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Step(300);
        Assert.InRange(shots, 4, 400);
    }

    /// <summary>
    /// Fighting is hostile and hunts her, Idle is hostile but hunts nobody, and Game isn't made
    /// hostile at all.
    /// </summary>
    public enum Next { Fighting, Idle, Game }

    /// <summary>Else he would bring the next pack upon himself. That takes a press, also if he lets go at last, and nobody tells him so.</summary>
    [Theory]
    [InlineData(Next.Fighting)]
    [InlineData(Next.Idle)]
    [InlineData(Next.Game)]
    public void Who_holds_the_attack_after_a_kill_goes_on_only_with_who_fights(Next kind)
    {
        // A single point of life, so the first arrow kills him and the held key meets the next
        // one.
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 6), 1));
        var next = SpawnMonster(new Vector3(2, 0, 9), 5000);
        if (kind != Next.Game)
            Hostile(next);
        if (kind == Next.Fighting)
            next.SetTargetEntity(Ann);
        first.SetTargetEntity(Ann);
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        Step(3);
        Keyboard.Set(Key.V, true);
        Step(200);
        // Checked with V still down: of the three kinds, only the one who hunts her may have been
        // hit.
        Assert.Equal((true, kind == Next.Fighting), (first.IsDead(), next.CurrentHp < 5000));
        Keyboard.Set(Key.V, false);
        Step(20);
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        // The same after the release, because letting go might count as a press for whoever is
        // left.
        Assert.Equal(kind == Next.Fighting, next.CurrentHp < 5000);
        Assert.Empty(told);
        // A new press is for the next one, of whichever kind he is.
        Press(Key.V);
        Step(20);
        Assert.True(next.CurrentHp < 5000);
    }

    /// <summary>However long the key is held that went down once too often. A rooster in his pen would fight, but he does nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_does_nothing_takes_a_press_of_its_own_after_a_fight(bool isRooster)
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 6), 1));
        var other = SpawnMonster(new Vector3(2, 0, 9), 5000);
        if (isRooster)
            Hostile(other).Get<MonsterActivityComponent>()?.Enabled = false;
        wolf.SetTargetEntity(Ann);
        Step(3);
        Press(Key.V);
        // Waits for the death and no longer, so that the following press comes right as the fight
        // ends.
        for (var frames = 0; !wolf.IsDead() && frames < 100; frames++)
            Step();
        // This is the key that went down once too often. Even 500 frames of holding it must not
        // start on the other one.
        Keyboard.Set(Key.V, true);
        Step(500);
        Keyboard.Set(Key.V, false);
        Step(20);
        Assert.Equal((true, 5000), (wolf.IsDead(), other.CurrentHp));
        // After a release this press counts as a wish of its own, and the other is shot at.
        Press(Key.V);
        Step(20);
        Assert.True(other.CurrentHp < 5000);
    }

    /// <summary>Also if the first one struck back, and a wolf sleeps behind her. What is too far away is said to be.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(22, false)]
    public void Who_has_shot_a_deer_goes_on_to_the_next(float distance, bool isShot)
    {
        var first = SpawnMonster(new Vector3(0, 0, 6), 1);
        var next = SpawnMonster(new Vector3(1, 0, distance), 5000);
        // Hostile but without activity: he must draw neither an arrow nor a message.
        Hostile(SpawnMonster(new Vector3(0, 0, -13), 5000)).Get<MonsterActivityComponent>()?.Enabled = false;
        first.SetTargetEntity(Ann);
        var told = new List<string>();
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        Step(3);
        Press(Key.V);
        for (var frames = 0; !first.IsDead() && frames < 100; frames++)
            Step();
        Step(isShot ? 24 : 80);
        // A second press, held for 40 frames. At 12 the next deer is hit; at 22 no arrow flies and
        // the message comes once in spite of the holding.
        Keyboard.Set(Key.V, true);
        Step(40);
        Keyboard.Set(Key.V, false);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Equal((true, isShot), (first.IsDead(), next.CurrentHp < 5000));
        // A message in the near case would be as wrong as silence in the far one, so the exact
        // number is checked.
        Assert.Equal(isShot ? 0 : 1, told.Count);

        void Hear(UIFormatKeys format, string[] words) => told.Add(words[0]);
    }

    [Fact]
    public void An_area_skill_falls_on_the_foe_at_the_first_press_in_a_fight()
    {
        // The places fill up as the skill falls, so an empty list means that it hasn't been cast.
        var places = LearnRain(12);
        // With nobody to fight, the hotkey stays in use and waits for a place. OnClickUse then
        // ends that without a cast.
        Press();
        Assert.NotNull(UICharacterHotkeys.UsingHotkey);
        UICharacterHotkeys.OtherHotkey.OnClickUse();
        Assert.Empty(places); // the second press has ended it
        var wolf = Hostile(SpawnMonster(new Vector3(3, 0, 8), 5000));
        wolf.SetTargetEntity(Ann);
        Step(2);
        Press();
        Near(wolf.EntityTransform.Position, Assert.Single(places), 0.6f);
        var far = Hostile(SpawnMonster(new Vector3(-3, 0, 17), 5000));
        Step(60);
        // Even an explicit order for the far foe gives way: he is about 17.3 off, so the skill
        // falls on the wolf who hunts her.
        Controller.SetTarget(far, TargetActionType.Attack, true);
        // Emptied so that Assert.Single sees the second cast alone.
        places.Clear();
        Press();
        Near(wolf.EntityTransform.Position, Assert.Single(places), 0.6f); // the other is out of reach

        // This local function hides the inherited Press for the whole method, so Press() here
        // means the hotkey and not a key.
        static void Press()
        {
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
            Step(3);
        }
    }

    /// <summary>
    /// Chosen is attacked by order, Marked just stands ahead of her, and BehindHer hunts her from
    /// behind.
    /// </summary>
    public enum Foe { Chosen, Marked, BehindHer }

    /// <summary>He is followed until the pointer says something else. The attack is for him all the same, and for a place only a click.</summary>
    [Theory]
    [InlineData(Foe.Chosen)]
    [InlineData(Foe.Marked)]
    [InlineData(Foe.BehindHer)]
    public void An_area_skill_is_aimed_at_a_foe_first(Foe foe)
    {
        var places = LearnRain();
        new GameObject("Bar").Add<UICharacterHotkeys>();
        // Right of the middle, while the wolf will stand to the left, so that aiming at him and at
        // the pointer can be told apart by x.
        var pointer = new Vector2(Screen.Width * 0.7f, Screen.Height * 0.4f);
        Mouse.MoveTo(pointer);
        Assert.InRange(Aim().X, 1, 16); // nobody is there yet
        var wolf = Hostile(SpawnMonster(new Vector3(-4, 0, foe == Foe.BehindHer ? -9 : 9), 5000));
        if (foe == Foe.BehindHer)
            wolf.SetTargetEntity(Ann);
        if (foe == Foe.Chosen)
            Controller.SetTarget(wolf, TargetActionType.Attack, true);
        Step(3);
        // For Chosen and BehindHer the skill is cast at once and no hotkey stays in use. The rest
        // of the method is for Marked.
        if (foe != Foe.Marked) // there is a fight, and no time to say where
        {
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
            Assert.Null(UICharacterHotkeys.UsingHotkey);
            Near(wolf.EntityTransform.Position, Assert.Single(places), 0.6f);
            return;
        }
        // The pointer still lies to the right, but it hasn't moved since the wolf came, so the aim
        // is at him.
        Near(wolf.EntityTransform.Position, Aim(), 0.6f);
        foreach (var isClick in new[] { false, true })
        {
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
            Step(2);
            // Twenty pixels away and back again: the pointer ends where it was, but the movement
            // itself frees the aim from the wolf.
            Mouse.MoveTo(pointer + new Vector2(20, 0));
            Step(1);
            Mouse.MoveTo(pointer);
            Step(1);
            Assert.True(IsElsewhere(UICharacterHotkeys.HotkeyAimPosition.position));
            // The first round ends with V and the second with a click.
            if (isClick)
                Mouse.Set(MouseButton.Left, true);
            else
                Keyboard.Set(Key.V, true);
            Step(2);
            Mouse.Set(MouseButton.Left, false);
            Keyboard.Set(Key.V, false);
            Step(20);
        }
        Keyboard.Set(Key.V, true);
        Step(4);
        // V has been down for some frames, so there is a fight by now and the skill needs no
        // aiming.
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
        Assert.Null(UICharacterHotkeys.UsingHotkey);
        Keyboard.Set(Key.V, false);
        // In the order of the casts: V sends the skill to the wolf, the click sends it to the
        // place under the pointer, and the one in the fight goes to the wolf again.
        Assert.Equal([false, true, false], places.Select(IsElsewhere));

        bool IsElsewhere(Vector3 place) => Vector3.Distance(place, wolf.EntityTransform.Position) > 3;

        // Opens the hotkey, reads where it aims and closes it without a cast, so that nothing is
        // added to the places.
        static Vector3 Aim()
        {
            Step(2);
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
            Step(3);
            var place = UICharacterHotkeys.HotkeyAimPosition.position;
            UICharacterHotkeys.SetUsingHotkey(null);
            Step(2);
            return place;
        }
    }

    /// <summary>What runs by under a pointer that nobody moves isn't meant, however the skill is let go.</summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void An_area_skill_is_for_whom_he_fights_unless_the_pointer_was_moved_onto_another(bool isFoe, bool isPointedAt, bool isForOther)
    {
        var places = LearnRain();
        new GameObject("Bar").Add<UICharacterHotkeys>();
        var guard = Hostile(SpawnMonster(new Vector3(-4, 0, 6), 5000));
        // He starts 30 away and is brought under the pointer later, so that he and not the pointer
        // does the moving.
        var other = SpawnMonster(new Vector3(4, 0, 30), 5000);
        if (isFoe)
            Hostile(other);
        guard.SetTargetEntity(Ann);
        Step(40);
        Controller.SetTarget(guard, TargetActionType.Attack, true);
        Step(60);
        var place = new Vector3(4, 0, 9);
        var pixel = Engine.Pictures.Camera.Main!.WorldToScreen(place + Vector3.UnitY);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        // Lets the pointer's last movement grow old before the other one appears beneath it.
        if (!isPointedAt)
            Step(20);
        other.Teleport(place, Quaternion.Identity, false);
        Step(30);
        // Three ways to let the skill go: the attack key, the hotkey again and a click. All must
        // agree on the target.
        foreach (var end in new Action[] { () => Press(Key.V), UICharacterHotkeys.OtherHotkey.OnClickUse, Click })
        {
            // With 0, 1 and 2 casts so far the shift is 8, 16 and 8 pixels, so the pointer really
            // moves in each round and stays near the other one.
            if (isPointedAt)
                Mouse.MoveTo(new Vector2(pixel.X + 8 * (places.Count % 2 + 1), pixel.Y));
            Step(4);
            UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
            Step(3);
            end();
            Step(30);
        }
        Assert.All(places, found => Near((isForOther ? other : guard).EntityTransform.Position, found, 1));
        // One cast for each way. Without this the line above would also pass if nothing had been
        // cast.
        Assert.Equal(3, places.Count);

        static void Click()
        {
            Mouse.Set(MouseButton.Left, true);
            Step();
            Mouse.Set(MouseButton.Left, false);
        }
    }

    /// <summary>Ahead of whoever runs, and nobody walks up to him or shoots instead.</summary>
    [Fact]
    public void The_attack_key_says_where_an_area_skill_falls()
    {
        var (places, arrows) = (LearnRain(seconds: 1), 0);
        var wolf = Hostile(SpawnMonster(new Vector3(-2, 0, 9), 5000));
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => arrows++;
        new GameObject("Bar").Add<UICharacterHotkeys>();
        Step(2);
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Skill, "Rain");
        // He starts to run once the skill is already open, so the aim has to follow him.
        wolf.PointClickMovement(new Vector3(20, 0, 9));
        Step(4);
        var pixel = Engine.Pictures.Camera.Main!.WorldToScreen(wolf.EntityTransform.Position + Vector3.UnitY);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Press(Key.V);
        Assert.Null(UICharacterHotkeys.UsingHotkey);
        // He runs towards greater x, and the skill must fall 1.5 to 4 ahead of where he is now; a
        // cast at his present place would give about 0.
        Assert.InRange(Assert.Single(places).X - wolf.EntityTransform.Position.X, 1.5f, 4);
        Step(4);
        // V has been used up by the skill: no arrow has flown, and she hasn't taken a step.
        Assert.Equal((0, true), (arrows, Ann.EntityTransform.Position.Length() < 0.1f));
    }

    [Fact]
    public void Nothing_hides_whom_he_shoots_at_however_far_away()
    {
        Hostile(SpawnMonster(new Vector3(0, 0, 12), 5000));
        Step(20);
        // A hostile foe in view isn't enough; the value rises to 1 only after the shot.
        Assert.Equal(0, Engine.Pictures.Camera.Main!.Foe.W, 0.1f); // or a wood would thin out around whoever carries a bow
        Press(Key.V);
        Step(20);
        Assert.Equal(1, Engine.Pictures.Camera.Main.Foe.W, 0.1f);
    }

    /// <summary>He comes out from behind it himself.</summary>
    [Fact]
    public void Nobody_runs_to_meet_who_comes_from_behind_a_trunk()
    {
        Game.attackObstacleLayers = [12];
        var trunk = new GameObject("Trunk") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (trunk.Transform.Position, trunk.Size) = (new Vector3(0, 1.5f, 7), new Vector3(1, 3, 1));
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 13), 5000));
        wolf.SetTargetEntity(Ann);
        Step(3);
        Keyboard.Set(Key.V, true);
        // He walks out sideways to x 5, which clears the line past the trunk while V is held.
        wolf.PointClickMovement(new Vector3(5, 0, 7));
        var farthest = 0f;
        for (var i = 0; i < 60 && wolf.CurrentHp == 5000; i++)
        {
            Step();
            // The greatest distance is kept and not the last, so that a step out and back again
            // counts as well.
            farthest = MathF.Max(farthest, Ann.EntityTransform.Position.Length());
        }
        Keyboard.Set(Key.V, false);
        Assert.True(wolf.CurrentHp < 5000 && farthest < 0.5f, $"{wolf.EntityTransform.Position} {farthest}");
    }

    [Fact]
    public void Who_has_felled_one_goes_on_with_the_next_who_is_after_him()
    {
        var first = Hostile(SpawnMonster(new Vector3(0, 0, 6), 1));
        // At 25 he is too far off to matter while the first is felled. Later he is set down at
        // about 8.5 and hunts her.
        var second = Hostile(SpawnMonster(new Vector3(3, 0, 25), 5000));
        var sleeper = Hostile(SpawnMonster(new Vector3(-3, 0, 6), 5000));
        first.SetTargetEntity(Ann);
        Step(3);
        Controller.SetTarget(first);
        Step(20);
        // Between the two she must not have gone looking for anybody.
        Near(Vector3.Zero, Ann.EntityTransform.Position, 0.1f);
        second.Teleport(new Vector3(3, 0, 8), Quaternion.Identity, false);
        second.SetTargetEntity(Ann);
        Step(60);
        // The sleeper stands nearer than the second, about 6.7 away, but hunts nobody and keeps
        // all his life. No key was touched: the one order at the beginning carries over to the
        // next attacker.
        Assert.Equal((true, true, 5000), (first.IsDead(), second.CurrentHp < 5000, sleeper.CurrentHp));
    }

    /// <summary>A guard stands behind the palisade, and another archer in its gate.</summary>
    [Theory]
    [InlineData(Key.V, false)]
    [InlineData(Key.V, true)]
    [InlineData(Key.Tab, false)]
    [InlineData(Key.Tab, true)]
    [InlineData(null, false)] // a skill
    [InlineData(null, true)]
    public void Who_can_be_hit_comes_before_who_is_nearer_behind_a_wall(Key? key, bool isFight)
    {
        Teach(new() { Name = "Shot", skillAttackType = Skill.SkillAttackType.BasedOnWeapon });
        Game.attackObstacleLayers = [12];
        // It spans x from -4.5 to 0.5. The line to the guard crosses it at about x -1.1 and is
        // blocked; the line to the archer passes at x 1.25 and is free.
        var palisade = new GameObject("Palisade") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (palisade.Transform.Position, palisade.Size) = (new Vector3(-2, 1.2f, 5), new Vector3(5, 2.4f, 0.4f));
        var guard = Hostile(SpawnMonster(new Vector3(-1.5f, 0, 7), 5000));
        var archer = Hostile(SpawnMonster(new Vector3(3, 0, 12), 5000));
        foreach (var foe in new[] { guard, archer })
        {
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
            // Both or neither of them hunt her, so the fight itself favours nobody.
            foe.SetTargetEntity(isFight ? Ann : null);
        }
        Step(3);
        if (key is { } pressed)
            Press(pressed);
        else
            Controller.UseHotkey(HotkeyType.Skill, "Shot", default);
        Step(3);
        Assert.Same(archer, Controller.SelectedGameEntity);
    }

    /// <summary>Nobody leaves his place for somebody far off while an arrow would hit another.</summary>
    [Theory]
    [InlineData(Key.V)]
    [InlineData(Key.Tab)]
    public void Who_is_within_bowshot_comes_before_who_must_be_walked_to(Key key)
    {
        var far = Hostile(SpawnMonster(new Vector3(0, 0, 20), 5000));
        var near = Hostile(SpawnMonster(new Vector3(3, 0, 12), 5000));
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(9, 0, 9), player => (player.Id, player.DataId) = ("bob", Class.DataId));
        (Ann.PartyId, bob.PartyId) = (1, 1);
        foreach (var foe in new[] { near, far })
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
        // The nearer one, about 12.4 away, is after Bob of her party, and the farther one after
        // herself. Still the one she can hit from here has to win.
        near.SetTargetEntity(bob);
        far.SetTargetEntity(Ann);
        Step(3);
        Press(key);
        Step(3);
        Assert.Same(near, Controller.SelectedGameEntity);
    }

    /// <summary>He fells the one for whom he has pressed. Then he only defends himself, and not for long.</summary>
    [Fact]
    public void Who_has_let_go_fells_one_but_not_all()
    {
        var wolves = Array.ConvertAll(new[] { 0, 2 }, aside => Hostile(SpawnMonster(new Vector3(aside, 0, 6 + aside), 5000)));
        foreach (var wolf in wolves)
        {
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
            wolf.SetTargetEntity(Ann);
        }
        Step(3);
        Keyboard.Set(Key.V, true);
        Step(60);
        Keyboard.Set(Key.V, false);
        // Which of the two she shoots first is left open; whoever has lost life by now is the
        // first.
        var (first, next) = wolves[0].CurrentHp < 5000 ? (wolves[0], wolves[1]) : (wolves[1], wolves[0]);
        var life = first.CurrentHp;
        Step(120);
        // He goes on losing life after the key has come up.
        Assert.True(first.CurrentHp < life);
        first.CurrentHp = 0;
        Step(100);
        // Taken only 100 frames after the death, because she may defend herself for a while. From
        // then on the next one must lose nothing more.
        life = next.CurrentHp;
        Step(200);
        Assert.Equal((life, true), (next.CurrentHp, Controller.IsAwaitingPlayer));
        Keyboard.Set(Key.V, true);
        Step(60);
        Keyboard.Set(Key.V, false);
        Assert.True(next.CurrentHp < life);
    }

    /// <summary>Neither that he is too far away nor that no way leads there, however long the key is held.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_stands_behind_a_wall_is_said_to(bool isHeld)
    {
        Game.attackObstacleLayers = [12];
        var wall = new GameObject("Wall") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (wall.Transform.Position, wall.Size) = (new Vector3(0, 2, 5), new Vector3(30, 4, 1));
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 9), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        var told = new List<string>();
        // Both kinds of messages go into one list, so any other text beside the expected one fails
        // the comparison too.
        void Note(UITextKeys text) => told.Add(text.ToString());
        void Hear(UIFormatKeys format, string[] said) => told.AddRange(said);
        ClientGenericActions.onClientReceiveGameMessage += Note;
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        Controller.SetTarget(wolf);
        Keyboard.Set(Key.V, true);
        Step(2);
        // Either two frames of pressing or the whole time; the message must come once in both
        // cases.
        Keyboard.Set(Key.V, isHeld);
        Step(120);
        Keyboard.Set(Key.V, false);
        ClientGenericActions.onClientReceiveGameMessage -= Note;
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        Assert.Equal([LocalizeManager.Instance.GetText("TEXT_NO_FREE_LINE")], told);
    }

    /// <summary>By as few steps as will do, but not to where another foe would see him. If one comes at him he stays where he is.</summary>
    [Theory]
    [InlineData(9, false, false, false, true)]
    [InlineData(25, false, false, false, true)] // out of reach as well
    [InlineData(25, true, true, false, true)]
    [InlineData(9, true, false, false, false)]
    [InlineData(9, false, false, true, false)]
    public void Who_is_sent_to_a_foe_behind_a_wall_goes_to_where_he_can_shoot(float away, bool isFought, bool isArcher, bool isGuarded, bool goes)
    {
        Game.attackObstacleLayers = [12];
        // It is 8 wide and stands 4 in front of the foe, so a few steps to the side open the line
        // to him.
        var wall = new GameObject("Wall") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (wall.Transform.Position, wall.Size) = (new Vector3(0, 2, away - 4), new Vector3(8, 4, 1));
        var foe = Hostile(SpawnMonster(new Vector3(0, 0, away), 5000));
        foe.Get<MonsterActivityComponent>()?.Enabled = false;
        foe.SetTargetEntity(isFought ? Ann : null);
        // With a reach of 30 he can attack from 25 without coming nearer, so she has to go
        // although he fights her.
        if (isArcher)
            ((MonsterCharacter)foe.CharacterDatabase).damageInfo = new() { damageType = DamageType.Raycast, missileDistance = 30 };
        // The guards see 10 far and stand on both sides, so each way round the wall leads into the
        // sight of one of them.
        foreach (var side in isGuarded ? new[] { -9, 9 } : [])
        {
            var guard = Hostile(SpawnMonster(new Vector3(side, 0, 6), 5000));
            guard.Get<MonsterActivityComponent>()?.Enabled = false;
            ((MonsterCharacter)guard.CharacterDatabase).visualRange = 10;
        }
        Step(3);
        Controller.SetTarget(foe);
        var farthest = 0f;
        for (var i = 0; i < 200 && foe.CurrentHp == 5000; i++)
        {
            Step();
            farthest = MathF.Max(farthest, Ann.EntityTransform.Position.Length());
        }
        Assert.Equal(goes, foe.CurrentHp < 5000);
        // If she goes, it is at least 3 but no farther than the foe's distance; if she stays, at
        // most 3.
        Assert.InRange(farthest, goes ? 3 : 0, goes ? away : 3);
        // She ends where a bow is of use and hasn't run up to him.
        Assert.True(Vector3.Distance(Ann.EntityTransform.Position, foe.EntityTransform.Position) > 7.5f);
    }

    /// <summary>On an island, behind a trunk.</summary>
    [Fact]
    public void Who_finds_no_way_round_shoots_all_the_same()
    {
        Game.attackObstacleLayers = [12];
        // Its top lies at height 0 and it reaches from z 47 to 53, with the wolf in the middle and
        // the trunk just before it on the line from her place at 38.
        var island = new GameObject("Island").Add<Engine.Space.BoxCollider>();
        (island.Transform.Position, island.Size) = (new Vector3(0, -0.5f, 50), new Vector3(6, 1, 6));
        var trunk = new GameObject("Trunk") { Layer = 12 }.Add<Engine.Space.BoxCollider>();
        (trunk.Transform.Position, trunk.Size) = (new Vector3(0, 1, 45), new Vector3(1, 3, 1));
        Ann.Teleport(new Vector3(0, 0, 38), Quaternion.Identity, false);
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 50), 5000));
        var shots = 0;
        Ann.onAttackRoutine += (_, _, _, _, _, _, _) => shots++;
        Step(2);
        Controller.SetTarget(wolf);
        Step(200);
        // The trunk still covers him, yet at least one arrow must fly, as looking for a better
        // place comes to nothing.
        Assert.InRange(shots, 1, 100);
    }
}
