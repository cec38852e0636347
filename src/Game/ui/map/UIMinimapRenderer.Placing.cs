using Engine.Widgets;

namespace Torvane;

public partial class UIMinimapRenderer
{
    // North is up, east is right, and a marker turns with whom it marks.
    private void Place(Transform marker, Transform target, Vector3 rotateOffsets)
    {
        var centre = _currentMapInfo!.MinimapPosition;
        var at = target.Position - centre;
        if (GameInstance.Singleton.DimensionType == DimensionType.Dimension2D)
        {
            marker.LocalPosition = new Vector3(at.X * unitsPerMetre, at.Y * unitsPerMetre, 0);
            marker.LocalRotation = Quaternion.Identity;
            return;
        }
        marker.LocalPosition = new Vector3(at.X * unitsPerMetre, at.Z * unitsPerMetre, 0);
        marker.LocalEuler = rotateOffsets - new Vector3(0, 0, target.Euler.Y);
    }

    private void PlacePicture(Transform tracked)
    {
        var away = _currentMapInfo!.MinimapPosition - tracked.Position;
        var north = GameInstance.Singleton.DimensionType == DimensionType.Dimension2D ? away.Y : away.Z;
        imageMinimap!.Transform.LocalPosition = mode == Mode.FollowPlayingCharacter ? new Vector3(away.X, north, 0) * unitsPerMetre : Vector3.Zero;
    }
}
