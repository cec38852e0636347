using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How far it is behind the wall of fire. The arrow points there, seen from the camera: the fire may burn behind the player's back.</summary>
public sealed class WayToSafeGround : DistanceText
{
    [Authored] private RectTransform arrow = null!;

    protected override object? Subject => BattleRoyaleSafeAreaController.Instance;

    protected override int Measure()
    {
        var way = FindWay();
        return way == Vector3.Zero ? Unknown : (int)MathF.Ceiling(Math.Max(0, way.Length() - BattleRoyaleSafeAreaController.Instance!.Transform.LocalScale.X / 2));
    }

    protected override void OnLateFrame()
    {
        var way = FindWay();
        if (way == Vector3.Zero || Camera.Main is not { Transform: var view })
            return;
        var angle = MathF.Atan2(Vector3.Dot(way, view.Right), Vector3.Dot(way, (view.Forward with { Y = 0 }).Normalized()));
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -angle);
    }

    private static Vector3 FindWay() =>
        BattleRoyaleSafeAreaController.Instance is { Transform: var ground } && GameInstance.PlayingCharacterEntity is { } player && player.Exists()
            ? MapPlane.Along(ground.Position - player.EntityTransform.Position)
            : Vector3.Zero;
}
