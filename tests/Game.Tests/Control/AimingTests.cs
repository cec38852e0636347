/*
 * Checks where the controller aims an area skill and how the small map's camera turns. The pointer
 * is set to the pixel at which the main camera shows a place, so the camera must have come to rest
 * before any place is compared. Frames are stepped after each change because the controller and
 * the cameras take it up as the game runs.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Control;

public sealed class AimingTests : ControlTest
{
    [Fact]
    public void An_area_skill_reaches_no_farther_than_it_can()
    {
        var mark = Assets.Load<GameObject>("Controllers/Destination");
        var skill = new SimpleAreaAttackSkill { Name = "Rain", targetObjectPrefab = mark };
        skill.castDistance.baseAmount = 4;
        Step(60); // the camera comes to rest
        Near(new Vector3(1, 0, 2), PointAt(new Vector3(1, 0, 2)), 0.05f);
        // The skill reaches 4, so a pointer 9 ahead is drawn back to 4 in the same direction.
        Near(new Vector3(0, 0, 4), PointAt(new Vector3(0, 0, 9)), 0.05f);
        var tree = new GameObject("Tree") { Tag = "Tree" }.Add<CapsuleCollider>();
        (tree.Transform.Position, tree.Radius, tree.Height) = (new Vector3(0, 0, 3), 0.5f, 4);
        Step();
        // The pixel lies on the trunk at a height of 1.8, yet the aim must be on the ground.
        Assert.Equal(0, PointAt(new Vector3(0, 1.8f, 3)).Y, 0.05f);
        Near(new Vector3(0, 0, 3.8f), PointAt(new Vector3(0, 0, 3.8f)), 0.05f); // behind the trunk
        Assert.InRange(PointAt(new Vector3(0, 30, 60)).Z, 1, 4); // in the sky
        var tent = new GameObject("Tent").Add<BoxCollider>();
        (tent.Transform.Position, tent.Size) = (new Vector3(2, 0, 2), new Vector3(2, 2, 0.2f));
        SpawnMonster(new Vector3(2, 0, 3), 100);
        Step();
        Near(new Vector3(2, 0, 3), PointAt(new Vector3(2, 0.7f, 3)), 0.1f); // through the canvas
        Assert.True(Controller.AreaSkillAimController!.IsAiming);
        Controller.AreaSkillAimController.FinishAimControls(false);
        Step(2);
        Assert.False(Controller.AreaSkillAimController.IsAiming);

        Vector3 PointAt(Vector3 place)
        {
            var pixel = Camera.Main!.WorldToScreen(place);
            Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
            Step();
            return Controller.AreaSkillAimController!.UpdateAimControls(default, skill, 1).position;
        }
    }

    [Fact]
    public void The_small_map_turns_as_the_player_likes()
    {
        var map = (DefaultMinimapCameraController)Controller.CacheMinimapCameraController;
        // 70 differs from the locked 90, so the angle shows which mode is at work.
        Controller.FollowCamera!.yRotation = 70;
        (MinimapRotationSetting.CameraRotationMode, MinimapRotationSetting.LockYRotation) = (ECameraRotationMode.LockRotation, 90);
        Step(2);
        Assert.Equal(90, map.CameraTransform!.Euler.Y, 0.1f);
        MinimapRotationSetting.CameraRotationMode = ECameraRotationMode.FollowGameplayCameraRotation;
        Step(3);
        Assert.Equal(70, map.CameraTransform.Euler.Y, 0.1f);
        MinimapRotationSetting.CameraRotationMode = ECameraRotationMode.LockRotation;
    }
}
