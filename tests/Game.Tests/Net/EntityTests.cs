namespace Net;

public sealed class EntityTests : HostTest
{
    private sealed class Diary : BaseGameEntityComponent<Lamp>
    {
        public List<string> Lines { get; } = [];

        public override void EntityAwake() => Lines.Add("awake");

        public override void ComponentOnEnable() => Lines.Add("enabled");

        public override void EntityStart() => Lines.Add("start");

        public override void EntityUpdate() => Lines.Add("update");

        public override void EntityOnDestroy() => Lines.Add("gone");
    }

    private (Lamp Lamp, Diary Diary) MakeWithDiary()
    {
        var item = new GameObject("lamp");
        item.SetActive(false);
        var diary = item.Add<Diary>();
        var lamp = item.Add<Lamp>();
        item.SetActive(true);
        return (lamp, diary);
    }

    [Fact]
    public void Parts_live_with_their_entity_and_rest_while_nobody_looks()
    {
        Assert.True(Manager.StartServer());
        var (lamp, diary) = MakeWithDiary();
        Manager.Assets.NetworkSpawn(lamp.Identity);
        var isSeen = new List<bool>();
        lamp.onIsUpdateEntityComponentsChanged += isSeen.Add;
        Step(3);
        Assert.Equal(["awake", "enabled", "start"], diary.Lines);
        Assert.True(Manager.StartClient("", 0));
        Step(5);
        Assert.Contains("update", diary.Lines);
        Assert.Equal([false, true], isSeen);
        diary.Lines.Clear();
        diary.Enabled = false;
        Step();
        lamp.GameObject.Destroy();
        Step();
        Assert.Equal(["gone"], diary.Lines);
        Assert.Equal(0, Manager.GameEntityCount);
    }

    [Fact]
    public void Whoever_listens_may_change_what_an_entity_may_do()
    {
        var (lamp, _) = MakeWithDiary();
        Assert.Equal((true, false), (lamp.CanMove(), lamp.CanJump()));
        lamp.onCanMoveValidated += (ref bool answer) => answer = false;
        lamp.onCanMoveValidated += (ref bool answer) => answer = !answer;
        lamp.onCanJumpValidated += (ref bool answer) => answer = true;
        Assert.Equal((true, true), (lamp.CanMove(), lamp.CanJump()));
    }

    [Fact]
    public void A_teleport_waits_until_something_can_move_the_entity()
    {
        StartHost();
        var lamp = SpawnLamp();
        Step();
        var movement = lamp.Movement;
        lamp.Movement = null;
        lamp.Teleport(new Vector3(1, 3, 1), Quaternion.Identity, true);
        lamp.Teleport(new Vector3(4, 3, 4), Quaternion.Identity, true);
        Step();
        Assert.Equal(Vector3.Zero, lamp.Transform.Position);
        Assert.True(lamp.FindGroundedPosition(Vector3.One, 100, out var ground) && ground == Vector3.Zero);
        lamp.Movement = movement;
        Step();
        Assert.Equal(new Vector3(4, 0, 4), lamp.Transform.Position);
    }

    [Fact]
    public void The_driver_owns_the_vehicle_and_moves_it()
    {
        StartHost();
        var cart = new GameObject("cart").Add<Cart>();
        Manager.Assets.NetworkSpawn(cart.Identity);
        var (driver, guest) = (SpawnLamp(0), SpawnLamp());
        Assert.True(guest.EnterVehicle(cart, 1));
        Assert.True(cart.IsOwnedByServer);
        Assert.False(driver.CanEnterVehicle(cart, 1, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_SEAT_NOT_AVAILABLE, message);
        Assert.True(driver.EnterVehicle(cart, 0));
        Step(2);
        Assert.Equal(0, cart.ConnectionId);
        Assert.False(driver.Movement!.Enabled);
        driver.KeyMovement(Vector3.UnitX, MovementState.Forward);
        Assert.Equal(Vector3.UnitX, cart.Transform.Position);
        Assert.Same(cart.Transform, driver.CameraTargetTransform);
        Assert.Same(guest.Transform, guest.CameraTargetTransform);

        // A vehicle that no scene has placed goes with its driver.
        driver.ExitVehicle();
        Step(2);
        Assert.False(cart.Exists());
        Assert.Null(guest.PassengingVehicleEntity);
        Assert.True(driver.Movement.Enabled);
        Assert.Equal(new Vector3(9, 0, 0), driver.Transform.Position);
        Assert.False(driver.CanEnterVehicle(cart, 0, out message));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_VEHICLE_ENTITY, message);
    }

    [Fact]
    public void A_given_title_is_shown_instead_of_the_authored_one()
    {
        StartHost();
        var lamp = SpawnLamp();
        Assert.Equal("Lantern", lamp.Title);
        lamp.Title = "Light";
        Assert.Equal("Light", lamp.Title);
    }
}
