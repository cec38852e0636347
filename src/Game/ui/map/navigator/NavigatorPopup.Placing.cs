using Engine.Devices;
using Engine.Pictures;
using Torvane;

namespace Brevant;

public partial class NavigatorPopup
{
    // What an icon still lacks after a frame. It glides instead of trembling with the camera.
    private const float Rest = 15f / 34;

    // Where there are many of a kind the nearest stand out.
    private const int MostClear = 3;

    private readonly float[] nearest = new float[MostClear];

    private void PlaceIcons()
    {
        if (Camera.Main is not { } camera || BasePlayerCharacterController.Singleton is not { } controller || !controller.Exists()
            || controller.MovementTransform is not { } player)
            return;
        var reach = FindReach(player.Position);
        foreach (var (target, icon) in targetDict)
        {
            if (!icon.Exists())
                continue;
            if (!IsThere(target))
            {
                icon.GameObject.SetActive(false);
                continue;
            }
            var wanted = camera.WorldToScreen(target.Position);
            var at = Time.Delta > 0 ? wanted + (icon.Transform.Position - wanted) * Rest : icon.Transform.Position;
            var distance = Vector3.Distance(target.Position, player.Position);
            var isNear = icon.LimitedDistance < 0 || distance <= icon.LimitedDistance;
            icon.GameObject.SetActive(isNear);
            if (!isNear)
                continue;
            icon.SetDistanceText(distance);
            icon.StandOut(distance <= reach);
            icon.Transform.Position = KeepOnScreen(icon, at);
            icon.KeepWhole();
        }
    }

    // The dead lie about for a while.
    private static bool IsThere(Transform target) =>
        target.GameObject.Exists() && target.GameObject.ActiveInHierarchy && target.GameObject.Get<DamageableEntity>()?.IsDead() != true;

    private float FindReach(Vector3 player)
    {
        Array.Fill(nearest, float.MaxValue);
        foreach (var (target, _) in targetDict)
        {
            if (!IsThere(target))
                continue;
            var distance = Vector3.Distance(target.Position, player);
            for (var i = 0; i < MostClear; i++)
            {
                if (distance < nearest[i])
                    (nearest[i], distance) = (distance, nearest[i]);
            }
        }
        return nearest[^1];
    }

    private static Vector3 KeepOnScreen(NavigatorIconUI icon, Vector3 at)
    {
        if (at.X >= 0 && at.X <= Screen.Width && at.Y >= 0 && at.Y <= Screen.Height && at.Z > 0)
        {
            icon.HideArrow();
            return at;
        }
        if (at.X < 0)
            icon.SetArrowPositon(EDirection.Right);
        else if (at.X > Screen.Width)
            icon.SetArrowPositon(EDirection.Left);
        if (at.Y < 0)
            icon.SetArrowPositon(EDirection.Top);
        else if (at.Y > Screen.Height)
            icon.SetArrowPositon(EDirection.Down);
        at.X = Math.Clamp(at.X, 0, Screen.Width);
        at.Y = Math.Clamp(at.Y, 0, Screen.Height);
        if (at.Z >= 0)
            return at;
        icon.SetArrowPositon(EDirection.Top);
        return at with { Y = 0, Z = 0 };
    }
}
