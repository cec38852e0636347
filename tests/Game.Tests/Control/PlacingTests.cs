/*
 * Points the mouse at places in the world and checks where the preview of a building ends up. The
 * constructor sets up a camera that follows Ann, a build aim controller and a small player
 * controller that holds it. PointAt turns a place into a pixel, moves the mouse there and runs the
 * aim controls, after which the tests read the position, area and rotation of the hut.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Control;

/// <summary>Where the preview of a building goes when the player points somewhere.</summary>
public sealed class PlacingTests : ControlTest
{
    private readonly Builder builder;
    private readonly BuildingEntity hut;

    public PlacingTests()
    {
        // It starts far below the ground, so that its own collider is out of the way until the aim
        // controls move it.
        hut = MakeBuilding("Hut", new Vector3(0, -50, 0), new Vector3(1, 1, 1));
        var holder = new GameObject("Builder");
        var view = holder.Add<DefaultGameplayCameraController>();
        view.SetData(Assets.Load<FollowCameraControls>("Settings/GameplayCamera"), false, false, false, false);
        view.Init();
        view.FollowingEntityTransform = Ann.EntityTransform;
        var aim = holder.Add<DefaultBuildAimController>();
        aim.SetData(true, default, 4, true, 45, 0);
        builder = holder.Add<Builder>();
        builder.Aim = aim;
        aim.Init();
        // Has to match the buildingType of an area for the hut to be placed on it.
        hut.buildingTypes = ["Floor"];
        Step(60);
    }

    /// <summary>
    /// Places snap to the nearest multiple of 4 on both axes: 5.9 and 2.1 both go to 4, -2.1 goes
    /// to -4 and 9 to 8.
    /// </summary>
    [Theory]
    [InlineData(5.9f, 2.1f, 4, 4)]
    [InlineData(-2.1f, 9, -4, 8)]
    public void It_keeps_to_the_grid(float x, float z, float gridX, float gridZ)
    {
        PointAt(new Vector3(x, 0, z));
        Near(new Vector3(gridX, 0, gridZ), hut.Transform.Position, 0.01f);
        Assert.True(hut.HitSurface);
        Assert.Null(hut.BuildingArea);
    }

    [Fact]
    public void It_stands_on_the_ground_also_where_an_area_begins()
    {
        // A trigger that is no BuildingArea must not lift the hut onto its surface, 1.5 above the
        // ground.
        var shore = new GameObject("Shore").Add<SphereCollider>();
        (shore.IsTrigger, shore.Radius) = (true, 1.5f);
        shore.Transform.Position = new Vector3(4, 0, 4);
        Step(2);
        PointAt(new Vector3(4, 0, 4));
        Near(new Vector3(4, 0, 4), hut.Transform.Position, 0.01f);
    }

    [Fact]
    public void It_turns_by_eighths_and_stands_on_what_is_made_for_it()
    {
        var floor = MakeBuilding("Floor", new Vector3(4, 0, 4), new Vector3(3, 0.4f, 3));
        var area = new GameObject("Area", floor.GameObject).Add<BuildingArea>();
        // The area's top is at 0.3 plus half its height of 0.1, which is the 0.35 expected below.
        area.Transform.LocalPosition = new Vector3(0, 0.3f, 0);
        area.Add<BoxCollider>().Size = new Vector3(3, 0.1f, 3);
        area.buildingType = "Floor";
        Step(2);
        // Three separate presses of 45 degrees make 135. The key goes up for a frame in between so
        // that the next one counts as new.
        for (var i = 0; i < 3; i++)
        {
            Keyboard.Set(Key.E, true);
            PointAt(new Vector3(4, 0.35f, 4));
            Keyboard.Set(Key.E, false);
            Step();
        }
        Assert.Equal(135, hut.BuildYRotation);
        Assert.Same(area, hut.BuildingArea);
        Near(new Vector3(4, 0.35f, 4), hut.Transform.Position, 0.01f);
    }

    private void PointAt(Vector3 place)
    {
        var pixel = Camera.Main!.WorldToScreen(place);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Step();
        builder.Aim.UpdateAimControls(default, hut);
    }

    private static BuildingEntity MakeBuilding(string name, Vector3 position, Vector3 size)
    {
        var holder = new GameObject(name);
        holder.Transform.Position = position;
        holder.Add<BoxCollider>().Size = size;
        return holder.Add<BuildingEntity>();
    }

    /// <summary>
    /// Hands back the template itself as the building under construction, so the hut is its own
    /// preview and can be read directly.
    /// </summary>
    private sealed class Builder : BasePlayerCharacterController
    {
        public DefaultBuildAimController Aim { get; set; } = null!;

        public override BuildingEntity? InstantiateConstructingBuilding(BuildingEntity template) => ConstructingBuildingEntity = template;

        public override void UseHotkey(HotkeyType type, string relateId, AimPosition aimPosition) { }
    }
}
