using Engine.Widgets;

namespace Torvane;

public partial class UIMinimapRenderer
{
    /// <summary>Where a place is on a picture of that size, from its middle.</summary>
    internal static Vector3 Locate(BaseMapInfo map, Vector3 place, Vector2 room) => Locate(map, place, MeasureMetre(map, room));

    private static float MeasureMetre(BaseMapInfo map, Vector2 room) =>
        Math.Min(room.X, room.Y) / Math.Max(1, Math.Max(map.MinimapBoundsWidth, map.MinimapBoundsLength));

    private static Vector3 Locate(BaseMapInfo map, Vector3 place, float unitsPerMetre)
    {
        var at = place - map.MinimapPosition;
        return new Vector3(at.X, MapPlane.IsFlat ? at.Y : at.Z, 0) * unitsPerMetre;
    }

    // North is up, east is right, and a marker turns with whom it marks.
    private void Place(Transform marker, Transform target, Vector3 rotateOffsets)
    {
        marker.LocalPosition = Locate(_currentMapInfo!, target.Position, unitsPerMetre);
        if (MapPlane.IsFlat)
            marker.LocalRotation = Quaternion.Identity;
        else
            marker.LocalEuler = rotateOffsets - new Vector3(0, 0, target.Euler.Y);
    }

    // Farther off it stands at the rim.
    private void KeepInside(RectTransform marker)
    {
        if (mode != Mode.FollowPlayingCharacter || imageMinimap?.Transform is not { Parent: RectTransform window } picture)
            return;
        var (half, middle) = (new Vector3((window.Rect.Size - marker.Rect.Size) / 2, 0), -picture.LocalPosition);
        marker.LocalPosition = middle + Vector3.Clamp(marker.LocalPosition - middle, -half, half);
    }

    private void PlacePicture(Transform tracked)
    {
        imageMinimap!.Transform.LocalPosition =
            mode == Mode.FollowPlayingCharacter ? -Locate(_currentMapInfo!, tracked.Position, unitsPerMetre) : Vector3.Zero;
    }
}
