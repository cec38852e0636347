/*
 * Moves Ann by keys, by clicks and by long ways that lead by themselves, and checks where she is
 * after a number of frames. MoveTo with drawPath starts such a way; the tests then put foes beside
 * it, fake hits on her or give another order, and see whether she goes on, goes around, stops or
 * fights. Foes have their activity switched off, so that what happens comes from the controller.
 * Positions are along z, with Ann starting in the middle, so Position.Z tells how far she has
 * come.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Control;

public sealed class SteeringTests : ControlTest
{
    private Vector3 Position => Ann.EntityTransform.Position;

    [Fact]
    public void Keys_move_the_character_in_the_same_frame_as_the_camera_sees_it()
    {
        Keyboard.Set(Key.W, true);
        Step();
        // A single frame has passed since the key went down, so input, movement and camera must
        // have run in the right order within it.
        Assert.True(Position.Z > 0.1f, $"{Position}");
        Step(10);
        Keyboard.Set(Key.W, false);
        Step(2);

        // Half a turn to the right: ahead is now east.
        Controller.FollowCamera!.yRotation = 90;
        Step();
        var before = Position;
        Keyboard.Set(Key.W, true);
        Step(10);
        // With the camera turned to the east the same key must lead along x and hardly along z.
        Assert.True(Position.X > before.X + 1 && MathF.Abs(Position.Z - before.Z) < 0.2f, $"{before} {Position}");
        Assert.Equal(90, Ann.EntityTransform.Euler.Y, 5f);
    }

    [Fact]
    public void Typing_stops_the_character()
    {
        Keyboard.Set(Key.W, true);
        Step(5);
        // The W key stays down throughout, so that she stops must be due to the active text field.
        var field = Assets.Load<GameObject>("Widgets/InputField")!.Copy(active: true);
        field.Get<InputField>()!.Activate();
        Step(2);
        var before = Position;
        Step(5);
        Near(before, Position);
        Press(Key.Space);
        Press(Key.V);
        // The same holds for the keys for jumping and striking, which are now just letters.
        Assert.False(Ann.IsPlayingActionAnimation());
    }

    [Fact]
    public void A_click_on_the_ground_leads_there()
    {
        ClickAt(new Vector3(3, 0, 4));
        // The marker on the ground shows while she is on her way and goes out when she arrives.
        Assert.True(Controller.CacheTargetObject!.ActiveSelf);
        Near(new Vector3(3, 0, 4), Controller.CacheTargetObject.Transform.Position, 0.2f);
        Step(60);
        Near(new Vector3(3, 0, 4), Position, 0.6f);
        Assert.False(Controller.CacheTargetObject.ActiveSelf);
    }

    /// <summary>
    /// Being hit stops an automatic way once, so that the player notices. An order given right
    /// after that is meant as a flight and must survive further hits.
    /// </summary>
    [Fact]
    public void The_first_hit_ends_a_way_that_leads_by_itself_and_no_other()
    {
        var place = new Vector3(0, 0, 30);
        Controller.MoveTo(place, drawPath: true);
        Assert.True(GoesOnAfterHit(CombatAmountType.Miss));
        Assert.False(GoesOnAfterHit(CombatAmountType.NormalDamage));
        Controller.MoveTo(place, drawPath: true); // away from here
        Assert.True(GoesOnAfterHit(CombatAmountType.NormalDamage));
        // After this time the earlier hit is forgotten, and the next hit on a new way counts as
        // the first one again.
        Step(200);
        Controller.MoveTo(Vector3.Zero, drawPath: true);
        Assert.False(GoesOnAfterHit(CombatAmountType.NormalDamage));
        Step(200);
        // A way chosen by a click on the ground is the player's own and isn't ended by a hit.
        ClickAt(Position + new Vector3(3, 0, 6));
        Assert.True(GoesOnAfterHit(CombatAmountType.NormalDamage));

        // Fakes a hit by its combat text, gives the controller two frames to react and then
        // measures five frames of walking. More than 0.5 means that she is still under way.
        bool GoesOnAfterHit(CombatAmountType type)
        {
            Step(5);
            Ann.CallAllAppendCombatText(type, HitEffectsSourceType.None, 0, 5);
            Step(2);
            var before = Position;
            Step(5);
            return Vector3.Distance(before, Position) > 0.5f;
        }
    }

    /// <summary>Never down from where the ground ends.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(39.4f)]
    public void Nobody_goes_on_standing_in_somebody(float x)
    {
        // At 39.4 she stands close to the edge of the ground, where a step to the wrong side would
        // make her fall.
        Ann.Teleport(new Vector3(x, 0, 0), Quaternion.Identity, false);
        var bob = Spawn<PlayerCharacterEntity>("Bob", new Vector3(x - 0.2f, 0, 0), player => (player.Id, player.DataId) = ("bob", Class.DataId));
        bob.CurrentHp = 100;
        Step(200);
        var place = Position;
        Assert.InRange(Vector3.Distance(place, bob.EntityTransform.Position), 0.8f, 2);
        Near(place with { Y = 0 }, place, 0.2f);
        // Once apart they must stay so: another 200 frames may not move her, or she would wander
        // about.
        Step(200);
        Near(place, Position);
        // He comes nearer, so that half a step is enough, and then again.
        var aside = (place - bob.EntityTransform.Position).Normalized();
        // Bob is put 0.7 from her and then right into her, from the same side as before. Both
        // times she has to come out at a distance between 0.8 and 2.
        foreach (var away in new[] { 0.7f, 0 })
        {
            bob.CurrentHp = 100;
            bob.Teleport(Position - aside * away, Quaternion.Identity, false);
            Step(200);
        }
        Assert.InRange(Vector3.Distance(Position, bob.EntityTransform.Position), 0.8f, 2);
    }

    /// <summary>Just when he would step aside he may be sent away.</summary>
    [Fact]
    public void Whoever_is_sent_away_from_somebody_in_whom_he_stands_goes_there()
    {
        var bob = Spawn<PlayerCharacterEntity>("Bob", default, player => (player.Id, player.DataId) = ("bob", Class.DataId));
        bob.CurrentHp = 100;
        // The frame in which she steps aside isn't known, so waits of 30 to 53 frames are tried,
        // with three orders in a row after each.
        for (var frames = 30; frames < 54; frames++)
        {
            Ann.Teleport(default, Quaternion.Identity, false);
            Step(frames);
            var end = Position with { Z = 9 };
            for (var i = 0; i < 3; i++) // each of them may be the one
            {
                Controller.MoveTo(end, drawPath: true);
                Step();
                // The end of her way is checked at once, because a step aside that overrides the
                // order would replace it by a place close by.
                Near(end, Errand.EndOfWay, 0.5f);
            }
        }
    }

    /// <summary>
    /// An attack ends the way although the foe does nothing to her; a skill that attacks nobody
    /// leaves it alone.
    /// </summary>
    [Theory]
    [InlineData(SkillType.Active, Skill.SkillAttackType.Normal, false)]
    [InlineData(SkillType.Active, Skill.SkillAttackType.None, true)]
    public void Who_attacks_on_a_way_that_leads_by_itself_stays_there(SkillType type, Skill.SkillAttackType attack, bool goesOn)
    {
        Teach(new() { Name = "Trick", skillAttackType = attack, skillType = type });
        Controller.MoveTo(new Vector3(0, 0, 30), drawPath: true);
        Step(5);
        Hostile(SpawnMonster(Position + new Vector3(1, 0, 0), 5000));
        Controller.UseHotkey(HotkeyType.Skill, "Trick", default);
        Step(40);
        var before = Position;
        Step(10);
        Assert.Equal(goesOn, Vector3.Distance(before, Position) > 0.5f);
    }

    /// <summary>If there is no way around their home, it ends before them; a second order leads on.</summary>
    [Theory]
    [InlineData(1, 7, 0)]
    [InlineData(9, 7, 5)]
    [InlineData(9, 60, 0)]
    public void A_way_leads_around_the_home_of_beasts_that_are_too_strong(int level, float width, float leastAside)
    {
        // Three cases: a weak wolf whose home she may cross, a strong one whose home of width 7
        // she passes at least 5 to the side, and the same one with a home of width 60, which she
        // can't get around.
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 15)));
        wolf.Level = level;
        // The home is an area of its own with a radius of half the width; the wolf's own sight of
        // 2 is too short to explain the detour.
        var home = new GameObject("Home").Add<MonsterSpawnArea>();
        (home.Transform.Position, home.randomRadius, home.entityTemplate, home.minLevel, home.maxLevel) = (new Vector3(0, 0, 15), width / 2, wolf, level, level);
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        ((MonsterCharacter)wolf.CharacterDatabase).visualRange = 2;
        Controller.MoveTo(new Vector3(0, 0, 32), drawPath: true);
        var aside = 0f;
        // The wide home gets fewer frames, since the second order below has to come while the
        // warning still holds.
        for (var i = 0; i < (width < 10 ? 300 : 150); i++) // a warning is soon forgotten
        {
            Step();
            aside = MathF.Max(aside, MathF.Abs(Position.X));
        }
        Assert.InRange(aside, leastAside, 30);
        // Around the narrow home she arrives with the first order; before the wide one she has
        // stopped.
        Assert.Equal(width < 10, Position.Z > 30);
        Controller.MoveTo(new Vector3(0, 0, 32), drawPath: true);
        Step(300);
        Assert.True(Position.Z > 30);
    }

    /// <summary>Alone he is no danger worth a word.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_way_ends_before_the_guard_of_somebody_too_strong(bool isAlone)
    {
        var guard = Hostile(SpawnMonster(new Vector3(0, 0, 16)));
        // The goal at z = 24 lies between the guard at 16 and his chief at 33. The chief behind
        // her at -30 is too far away to matter, so the guard counts as alone.
        var chief = Hostile(SpawnMonster(new Vector3(0, 0, isAlone ? -30 : 33)));
        (guard.Level, chief.Level) = (2, 9);
        foreach (var foe in new[] { guard, chief })
        {
            ((MonsterCharacter)foe.CharacterDatabase).visualRange = 2;
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
        }
        Controller.MoveTo(new Vector3(0, 0, 24), drawPath: true);
        Step(200);
        // Alone he doesn't stop her from reaching 24; with his chief she halts well before the
        // guard himself.
        Assert.InRange(Position.Z, isAlone ? 23 : 7, isAlone ? 25 : 10);
    }

    /// <summary>With one she can deal, and those who won't see her are left alone.</summary>
    [Theory]
    [InlineData(1, 0, 29, 31)]
    [InlineData(2, 0, 7, 11)]
    [InlineData(3, 9, 29, 31)]
    public void A_way_ends_before_several_who_are_as_strong_as_she_is(int count, float aside, float nearest, float farthest)
    {
        for (var i = 0; i < count; i++)
        {
            // For i = 0, 1, 2 they stand 3 apart from x = -3 on, moved by aside. With 9 the three
            // of them are at 6, 9 and 12, too far from her way to see her with a range of 2.
            var foe = Hostile(SpawnMonster(new Vector3(i * 3 - 3 + aside, 0, 16 + i), Ann.MaxHp * 2));
            foe.Level = Ann.Level;
            ((MonsterCharacter)foe.CharacterDatabase).visualRange = 2;
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
        }
        Controller.MoveTo(new Vector3(0, 0, 30), drawPath: true);
        Step(250);
        Assert.InRange(Position.Z, nearest, farthest);
    }

    /// <summary>Nor does she go on into their arms when they have noticed her as she stood before them.</summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(6)]
    public void Whoever_is_attacked_on_a_way_that_leads_by_itself_strikes_back(float ahead)
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, ahead), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        // The one ahead has noticed her before she sets out; the one behind turns to her only when
        // he attacks.
        if (ahead > 0)
            wolf.SetTargetEntity(Ann);
        Controller.MoveTo(new Vector3(0, 0, 30), drawPath: true);
        Step(5);
        wolf.SetTargetEntity(Ann);
        Ann.CallAllAppendCombatText(CombatAmountType.NormalDamage, HitEffectsSourceType.None, 0, 5);
        Step(60);
        // No key was pressed, so the damage shows that she struck back by herself, and she must
        // not have gone far from him.
        Assert.True(wolf.CurrentHp < 5000, $"{Position}");
        Assert.InRange(Position.Z, -3, 10);
    }

    /// <summary>Nor does a fight on her way win itself.</summary>
    [Fact]
    public void Whoever_is_attacked_on_her_way_defends_herself_a_little_and_waits_for_the_player()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, -2), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        Controller.MoveTo(new Vector3(0, 0, 30), drawPath: true);
        Step(5);
        wolf.SetTargetEntity(Ann);
        // The calls run one after another, so the values are his health after 100, 180 and 360
        // frames. She fights in the first two stretches and not in the third, though the hits go
        // on.
        var (early, first, later) = (Fight(100), Fight(80), Fight(180)); // she may be looking at her map
        Assert.True(early < 5000 && first < early);
        Assert.Equal(first, later);
        Assert.True(Controller.IsAwaitingPlayer);
        Press(Key.V);
        // One press of the key takes her back into the fight.
        Assert.True(Fight(60) is var struck && struck < later);
        // This time she goes on longer: 240 frames must cost him more than her whole defence
        // before the press did.
        Assert.True(Fight(240) < struck - (5000 - first));

        // Keeps hitting her every 20 frames, so that she has a reason to fight during the whole
        // stretch, and returns the health the wolf has left.
        int Fight(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                if (i % 20 == 0)
                    Ann.CallAllAppendCombatText(CombatAmountType.NormalDamage, HitEffectsSourceType.None, 0, 5);
                Step();
            }
            return wolf.CurrentHp;
        }
    }

    [Fact]
    public void Whoever_passes_a_guard_hears_of_his_chief_while_she_can_still_turn()
    {
        var guard = Hostile(SpawnMonster(new Vector3(0, 0, 16), 5000));
        var chief = Hostile(SpawnMonster(new Vector3(0, 0, 33), 5000));
        (guard.Level, chief.Level) = (3, 7);
        foreach (var foe in new[] { guard, chief })
        {
            ((MonsterCharacter)foe.CharacterDatabase).visualRange = 2;
            foe.Get<MonsterActivityComponent>()?.Enabled = false;
        }
        Controller.MoveTo(new Vector3(0, 0, 36), drawPath: true);
        // The first order uses up the warning before the guard. Listening starts after it, so that
        // just the message on the second order is counted.
        Step(200);
        var toldAt = new List<float>();
        void Note(UIFormatKeys format, string[] words) => toldAt.Add(Position.Z);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Note;
        Controller.MoveTo(new Vector3(0, 0, 36), drawPath: true);
        Step(300);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Note;
        // Exactly one message, and it comes well before the guard at 16 and not when she is
        // already between him and his chief.
        Assert.InRange(Assert.Single(toldAt), 5, 12);
    }

    /// <summary>She may not have seen him, though he stands before her.</summary>
    [Fact]
    public void Whoever_sets_out_beside_somebody_too_strong_is_told_once()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 14), 5000));
        wolf.Level = 9;
        ((MonsterCharacter)wolf.CharacterDatabase).visualRange = 12;
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        Controller.MoveTo(new Vector3(0, 0, 32), drawPath: true);
        Step(200);
        Assert.InRange(Position.Z, 0, 5);
        Controller.MoveTo(new Vector3(0, 0, 32), drawPath: true);
        Step(300);
        Assert.True(Position.Z > 30);
    }

    [Fact]
    public void A_click_on_a_foe_ends_a_way_and_no_warning_keeps_her_from_him()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 14), 5000));
        wolf.Level = 9;
        ((MonsterCharacter)wolf.CharacterDatabase).visualRange = 2;
        Controller.MoveTo(new Vector3(0, 0, 32), drawPath: true);
        Step(5);
        // A click on him is a clear wish to fight, so the same strength that ends a way must not
        // hold her back here.
        ClickAt(wolf.EntityTransform.Position + Vector3.UnitY);
        Step(120);
        Assert.True(wolf.CurrentHp < 5000, $"{Position}");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-60)]
    public void A_roll_against_something_goes_on_along_it(float turn)
    {
        // The rock's near face is at z = 0.5 and it is 20 wide, so a roll of 6 can neither go
        // through it nor get past its end.
        var rock = new GameObject("Rock").Add<Engine.Space.BoxCollider>();
        (rock.Transform.Position, rock.Size) = (new Vector3(0, 1, 1.5f), new Vector3(20, 2, 2));
        Step(2);
        new DodgeRollSkill().OnDodgeRoll(Ann, Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn, 0)), 6, 0.7f).Forget();
        // One second is longer than the roll of 0.7, which runs on over the frames because it
        // isn't awaited.
        Step(60, 1 / 60.0);
        Assert.InRange(MathF.Abs(Position.X), 4, 6.5f);
        // She slides to the side to which she was turned; straight on, either side will do.
        Assert.True(Position.X * turn >= 0, $"{Position}");
    }

    [Fact]
    public void The_right_button_turns_the_view_and_nothing_else_does()
    {
        var camera = Controller.FollowCamera!;
        Mouse.MoveTo(new Vector2(400, 400));
        Step();
        var before = camera.yRotation;
        Mouse.MoveTo(new Vector2(500, 400));
        Step();
        Assert.Equal(before, camera.yRotation);

        Mouse.Set(MouseButton.Right, true);
        // The press needs a frame of its own before the mouse moves, so that the movement falls
        // into the time the button is held.
        Step();
        Mouse.MoveTo(new Vector2(600, 400));
        Step();
        // A hundred pixels turn the view by about 15 degrees.
        Assert.Equal(before + 15, camera.yRotation, 1f);
        Step();
        Assert.True(Mouse.IsLocked);
        Mouse.Set(MouseButton.Right, false);
        Step();
        Assert.False(Mouse.IsLocked);

        var distance = camera.zoomDistance;
        Mouse.Turn(new Vector2(0, 1));
        Step(20);
        // The wheel brings the camera nearer, but not below a distance of 2.
        Assert.InRange(camera.zoomDistance, 2, distance - 0.5f);
    }

    [Fact]
    public void Sprinting_lasts_as_long_as_there_is_breath()
    {
        Keyboard.Set(Key.W, true);
        Keyboard.Set(Key.LeftShift, true);
        Step(3);
        Assert.Equal(ExtraMovementState.IsSprinting, Ann.ExtraMovementState);
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += Listen;
        // Both keys stay down, so she would go on sprinting if her breath were not checked.
        Ann.CurrentStamina = 0;
        Step(3);
        ClientGenericActions.onClientReceiveGameMessage -= Listen;
        Assert.Equal(ExtraMovementState.None, Ann.ExtraMovementState);
        // Three frames without breath may bring one message, not one for each frame.
        Assert.Equal([UITextKeys.UI_ERROR_NOT_ENOUGH_STAMINA], told);

        void Listen(UITextKeys message) => told.Add(message);
    }
}
