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
        Assert.True(Position.X > before.X + 1 && MathF.Abs(Position.Z - before.Z) < 0.2f, $"{before} {Position}");
        Assert.Equal(90, Ann.EntityTransform.Euler.Y, 5f);
    }

    [Fact]
    public void Typing_stops_the_character()
    {
        Keyboard.Set(Key.W, true);
        Step(5);
        var field = Assets.Load<GameObject>("Widgets/InputField")!.Copy(active: true);
        field.Get<InputField>()!.Activate();
        Step(2);
        var before = Position;
        Step(5);
        Near(before, Position);
        Press(Key.Space);
        Press(Key.V);
        Assert.False(Ann.IsPlayingActionAnimation());
    }

    [Fact]
    public void A_click_on_the_ground_leads_there()
    {
        ClickAt(new Vector3(3, 0, 4));
        Assert.True(Controller.CacheTargetObject!.ActiveSelf);
        Near(new Vector3(3, 0, 4), Controller.CacheTargetObject.Transform.Position, 0.2f);
        Step(60);
        Near(new Vector3(3, 0, 4), Position, 0.6f);
        Assert.False(Controller.CacheTargetObject.ActiveSelf);
    }

    [Fact]
    public void The_first_hit_ends_a_way_that_leads_by_itself_and_no_other()
    {
        var place = new Vector3(0, 0, 30);
        Controller.MoveTo(place, drawPath: true);
        Assert.True(GoesOnAfterHit(CombatAmountType.Miss));
        Assert.False(GoesOnAfterHit(CombatAmountType.NormalDamage));
        Controller.MoveTo(place, drawPath: true); // away from here
        Assert.True(GoesOnAfterHit(CombatAmountType.NormalDamage));
        Step(200);
        Controller.MoveTo(Vector3.Zero, drawPath: true);
        Assert.False(GoesOnAfterHit(CombatAmountType.NormalDamage));
        Step(200);
        ClickAt(Position + new Vector3(3, 0, 6));
        Assert.True(GoesOnAfterHit(CombatAmountType.NormalDamage));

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

    [Theory]
    [InlineData(SkillType.Active, Skill.SkillAttackType.Normal, false)]
    [InlineData(SkillType.Active, Skill.SkillAttackType.None, true)]
    public void Who_attacks_on_a_way_that_leads_by_itself_stays_there(SkillType type, Skill.SkillAttackType attack, bool goesOn)
    {
        Teach(new() { Name = "Trick", skillAttackType = attack, skillType = type });
        Controller.MoveTo(new Vector3(0, 0, 30), drawPath: true);
        Step(5);
        Controller.UseHotkey(HotkeyType.Skill, "Trick", default);
        Step(40);
        var before = Position;
        Step(10);
        Assert.Equal(goesOn, Vector3.Distance(before, Position) > 0.5f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-60)]
    public void A_roll_against_something_goes_on_along_it(float turn)
    {
        var rock = new GameObject("Rock").Add<Engine.Space.BoxCollider>();
        (rock.Transform.Position, rock.Size) = (new Vector3(0, 1, 1.5f), new Vector3(20, 2, 2));
        Step(2);
        new DodgeRollSkill().OnDodgeRoll(Ann, Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn, 0)), 6, 0.7f).Forget();
        Step(60, 1 / 60.0);
        Assert.InRange(MathF.Abs(Position.X), 4, 6.5f);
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
        Step();
        Mouse.MoveTo(new Vector2(600, 400));
        Step();
        Assert.Equal(before + 15, camera.yRotation, 1f);
        Step();
        Assert.True(Mouse.IsLocked);
        Mouse.Set(MouseButton.Right, false);
        Step();
        Assert.False(Mouse.IsLocked);

        var distance = camera.zoomDistance;
        Mouse.Turn(new Vector2(0, 1));
        Step(20);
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
        Ann.CurrentStamina = 0;
        Step(3);
        ClientGenericActions.onClientReceiveGameMessage -= Listen;
        Assert.Equal(ExtraMovementState.None, Ann.ExtraMovementState);
        Assert.Equal([UITextKeys.UI_ERROR_NOT_ENOUGH_STAMINA], told);

        void Listen(UITextKeys message) => told.Add(message);
    }
}
