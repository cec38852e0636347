/*
 * Drives Ann through the shooter controller with mouse and keys and checks firing, loading,
 * zooming, walking, views and building. The constructor swaps the input setup for the shooter's
 * and counts launched shots in a field that the tests compare. A typical run makes a gun with
 * MakeGun, puts it into her hand with Hold, turns the camera with LookAt and then holds or
 * releases a mouse button for a number of frames.
 */
using Engine.Devices;
using Engine.Space;

namespace Control;

/// <summary>The same meadow through a crosshair. Ann stands in its middle and looks along z.</summary>
public sealed class ShooterTests : ControlTest
{
    private readonly AmmoType cartridges = new() { Name = "Cartridges", defaultTitle = "Cartridges" };
    private int shots;

    public ShooterTests() : base("Controllers/Shooter")
    {
        InputManager.Reset();
        // The old input settings must be gone before the new ones are created, as there is one
        // Singleton for both.
        InputSettingManager.Singleton!.GameObject.DestroyNow();
        Assets.Instantiate("Samples/ShooterInput");
        GameInstance.AddAmmoTypes([cartridges]);
        Ann.onLaunchDamageEntity += (_, _, _, _, _, _, _, _, _) => shots++;
        Step(2);
    }

    private static ShooterPlayerCharacterController Shooter => (ShooterPlayerCharacterController)BasePlayerCharacterController.Singleton!;

    /// <summary>
    /// The numbers are shots in total after a long press, after its release and after a second
    /// short press. SingleFire shoots as the button goes down and not again while it is held;
    /// FireOnRelease shoots as it goes up.
    /// </summary>
    [Theory]
    [InlineData(FireType.SingleFire, 1, 1, 2)]
    [InlineData(FireType.FireOnRelease, 0, 1, 2)]
    public void Such_weapons_need_the_trigger_released(FireType type, int afterPress, int afterRelease, int afterNext)
    {
        Hold(MakeGun(type));
        Mouse.Set(MouseButton.Left, true);
        Step(60);
        Assert.Equal(afterPress, shots);
        Mouse.Set(MouseButton.Left, false);
        Step(30);
        Assert.Equal(afterRelease, shots);
        Mouse.Set(MouseButton.Left, true);
        Step(10);
        Mouse.Set(MouseButton.Left, false);
        Step(40);
        Assert.Equal(afterNext, shots);
    }

    [Theory]
    [InlineData(FireType.SingleFire)]
    [InlineData(FireType.FireOnRelease)]
    public void A_tap_shorter_than_the_turn_is_a_shot(FireType type)
    {
        // Slows her turn so much that the tap is over long before she faces the point, a quarter
        // turn to the right.
        Shooter.turnSpeedWhileDoingAction = 3;
        Hold(MakeGun(type));
        LookAt(new Vector3(30, 1, 0));
        Mouse.Set(MouseButton.Left, true);
        Step(2);
        Mouse.Set(MouseButton.Left, false);
        Step(3);
        // The button has been up for three frames and there is no shot yet; it must be remembered
        // until the turn is done, and then be fired once.
        Assert.Equal(0, shots);
        Step(120);
        Assert.Equal((1, false), (shots, Ann.IsCharging));
    }

    [Fact]
    public void Others_go_on_firing_and_the_empty_magazine_is_filled()
    {
        Hold(MakeGun(FireType.Automatic, capacity: 3), loaded: 3);
        Ann.NonEquipItems = [CharacterItem.Create(Add(new AmmoItem { Name = "Cartridge", ammoType = cartridges, maxStack = 50 }), 1, 20)];
        Mouse.Set(MouseButton.Left, true);
        Step(400);
        Mouse.Set(MouseButton.Left, false);
        // The magazine holds 3, so at least 5 shots prove that it was filled again while the
        // trigger was held.
        Assert.InRange(shots, 5, 23);
        Step(100);
        // No cartridge may be lost or made: 3 loaded and 20 in the bag are 23, however many of
        // them were fired.
        Assert.Equal(23, shots + Ann.EquipWeapons.rightHand.ammo + Ann.NonEquipItems.Sum(item => item.amount));
    }

    [Fact]
    public void It_may_wait_with_loading_until_the_trigger_is_released()
    {
        Shooter.emptyAmmoAutoReload = ShooterPlayerCharacterController.EmptyAmmoAutoReload.ReloadOnKeysReleased;
        Hold(MakeGun(FireType.SingleFire, capacity: 1), loaded: 1);
        Ann.NonEquipItems = [CharacterItem.Create(Add(new AmmoItem { Name = "Cartridge", ammoType = cartridges, maxStack = 50 }), 1, 20)];
        Mouse.Set(MouseButton.Left, true);
        Step(120);
        // The magazine stays empty as long as the button is down, although there are cartridges in
        // the bag.
        Assert.Equal((1, 0), (shots, Ann.EquipWeapons.rightHand.ammo));
        Mouse.Set(MouseButton.Left, false);
        Step(120);
        Assert.Equal(1, Ann.EquipWeapons.rightHand.ammo);
    }

    [Fact]
    public void What_is_under_the_crosshair_is_hit_and_what_is_beside_it_is_not()
    {
        Hold(MakeGun(FireType.Automatic));
        var beside = SpawnMonster(new Vector3(-3, 0, 12));
        var wolf = SpawnMonster(new Vector3(2, 0, 12));
        // Aims one unit above the wolf's feet, at his body and not at the ground.
        LookAt(wolf.EntityTransform.Position + Vector3.UnitY);
        Assert.Same(wolf, Shooter.SelectedGameEntity);
        Mouse.Set(MouseButton.Left, true);
        Step(300); // some miss
        Assert.True(wolf.CurrentHp < 50, $"{wolf.CurrentHp}");
        Assert.Equal(50, beside.CurrentHp);
    }

    [Fact]
    public void Walking_goes_where_the_camera_looks_and_a_jump_ends_crouching()
    {
        Mouse.MoveBy(new Vector2(600, 0));
        Step(3);
        var yaw = Ann.EntityTransform.Euler.Y;
        Keyboard.Set(Key.W, true);
        Step(20);
        Keyboard.Set(Key.W, false);
        // She started in the middle, so her position is also the way she has gone, and its angle
        // from the z axis can be compared with the camera's yaw.
        var way = Ann.EntityTransform.Position;
        Assert.True(way.Length() > 2);
        Assert.Equal(Shooter.CacheGameplayCameraController.CameraTransform!.Euler.Y, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 5f);

        Press(Key.LeftCtrl);
        Step(3);
        Assert.Equal(ExtraMovementState.IsCrouching, Ann.ExtraMovementState);
        // While she crouches, the jump key just makes her stand up; her height must stay that of
        // the ground.
        Press(Key.Space);
        Step(3);
        Assert.Equal(ExtraMovementState.None, Ann.ExtraMovementState);
        Assert.InRange(Ann.EntityTransform.Position.Y, -0.1f, 0.1f);
    }

    [Fact]
    public void An_open_panel_has_the_mouse()
    {
        Hold(MakeGun(FireType.Automatic));
        Assert.True(Mouse.IsLocked);
        var panel = new GameObject("Bag");
        panel.Add<UISendNavigationSetup>();
        Step();
        Mouse.Set(MouseButton.Left, true);
        // An automatic gun would have fired many times in 30 frames if the click had got through.
        Step(30);
        Assert.Equal((false, 0), (Mouse.IsLocked, shots));
        Mouse.Set(MouseButton.Left, false);
        panel.DestroyNow();
        Step();
        Assert.True(Mouse.IsLocked);
    }

    [Fact]
    public void The_dead_see_themselves_from_outside()
    {
        Press(Key.T);
        Step(2);
        // After this key the camera sits in her head, at zoom distance 0.
        Assert.Equal(0, Shooter.CacheGameplayCameraController.CurrentZoomDistance, 0.01f);
        Ann.CurrentHp = 0;
        Step(3);
        Assert.Equal((ShooterControllerViewMode.Tps, 3f), (Shooter.ViewMode, Shooter.CacheGameplayCameraController.CurrentZoomDistance));
        // Coming back to life restores the view she had chosen before, not the one death forced on
        // her.
        Ann.CurrentHp = 10;
        Step(3);
        Assert.Equal(ShooterControllerViewMode.Fps, Shooter.ViewMode);
    }

    [Fact]
    public void The_second_button_zooms_and_loading_ends_it()
    {
        var gun = MakeGun(FireType.SingleFire, capacity: 5);
        gun.weaponAbility = new ZoomWeaponAbility { zoomCrosshair = new() };
        // With 2 of 5 loaded there is room in the magazine, so that the key for loading has
        // something to do.
        Hold(gun, loaded: 2);
        Ann.NonEquipItems = [CharacterItem.Create(Add(new AmmoItem { Name = "Cartridge", ammoType = cartridges, maxStack = 50 }), 1, 20)];
        Mouse.Set(MouseButton.Right, true);
        Step();
        Mouse.Set(MouseButton.Right, false);
        Step(30);
        // The half second or so of frames lets the view narrow from 60 to 20; loading has to bring
        // it back at once.
        Assert.Equal((WeaponAbilityState.Activated, true, 20f), (Shooter.WeaponAbilityState, Shooter.ShowZoomCrosshair, Shooter.CurrentCameraFov));
        Press(Key.R);
        Assert.Equal((WeaponAbilityState.Deactivated, false, 60f), (Shooter.WeaponAbilityState, Shooter.ShowZoomCrosshair, Shooter.CurrentCameraFov));
    }

    [Fact]
    public void A_building_goes_where_the_crosshair_points_as_far_as_arms_reach()
    {
        var holder = new GameObject("Hut");
        holder.Transform.Position = new Vector3(0, -50, 0);
        holder.Add<BoxCollider>();
        var hut = holder.Add<BuildingEntity>();
        // The limit of reach for the second aim: a point 30 away must put the hut near 4.9 from
        // her, and still on the ground.
        hut.buildDistance = 5;
        Aim(new Vector3(1, 0, 3));
        Near(new Vector3(1, 0, 3), Shooter.ConstructingBuildingEntity!.Transform.Position, 0.25f);
        Aim(new Vector3(0, 0, 30));
        var far = Shooter.ConstructingBuildingEntity!.Transform.Position;
        Assert.Equal((4.9f, 0), (far.Length(), far.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.3f && MathF.Abs(a.Item2 - b.Item2) < 0.01f);
        Assert.True(Shooter.ConstructingBuildingEntity.HitSurface);

        // The controls run before the look, so that building has begun when the camera turns, and
        // once more after it to move the hut to the new point.
        void Aim(Vector3 point)
        {
            Shooter.BuildAimController!.UpdateAimControls(default, hut);
            LookAt(point);
            Shooter.BuildAimController!.UpdateAimControls(default, hut);
        }
    }

    /// <summary>
    /// Turns the camera toward a point by setting its rotation directly. Angles come as 0 to 360
    /// but the pitch is wanted around zero, so 350 becomes -10.
    /// </summary>
    private static void LookAt(Vector3 point)
    {
        // Each look moves the camera, too.
        for (var i = 0; i < 6; i++)
        {
            var camera = Shooter.CacheGameplayCameraController.CameraTransform!;
            var wanted = Angles.ToEuler(Angles.LookRotation(point - camera.Position));
            var controls = ((ShooterGameplayCameraController)Shooter.CacheGameplayCameraController).CameraControls!;
            (controls.xRotation, controls.yRotation) = (wanted.X > 180 ? wanted.X - 360 : wanted.X, wanted.Y);
            Step();
        }
    }

    /// <summary>
    /// A capacity of 0 makes a gun that needs no ammunition, for tests in which loading would get
    /// in the way. The damage is fixed at 5, so hits are easy to tell from the foe's health.
    /// </summary>
    private WeaponItem MakeGun(FireType type, int capacity = 0) => Add(new WeaponItem
    {
        Name = $"Gun{type}",
        fireType = type,
        ammoCapacity = capacity,
        damageAmount = new DamageIncremental { amount = new IncrementalMinMaxFloat { baseAmount = new MinMaxFloat { min = 5, max = 5 } } },
        weaponType = new WeaponType
        {
            Name = "Gun",
            defaultTitle = "Gun",
            requireAmmoType = capacity > 0 ? cartridges : null,
            damageInfo = new DamageInfo { damageType = DamageType.Raycast, missileDistance = 30, missileSpeed = 100 },
        },
    });

    /// <summary>
    /// The item is loaded before she gets it. The false stands for the right hand, whose ammo the
    /// tests read.
    /// </summary>
    private void Hold(WeaponItem gun, int loaded = 0)
    {
        var item = CharacterItem.Create(gun);
        item.ammo = loaded;
        Ann.SetHandItem(false, item);
        Step(2);
    }
}
