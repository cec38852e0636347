using Engine.Devices;

namespace Torvane;

/// <summary>Whoever works in his bag sees himself beside it, and not behind what it tells about his things.</summary>
public partial class WUQFollowCameraControls
{
    private const float PanelSmoothing = 14;

    // Of the distance: before a wall he would only be seen from very near.
    private const float RoomForPanel = 0.8f;

    private float usualAside;
    private float asideOfPanel;
    private float panelShare;
    private float? seenBeside;

    /// <summary>Where the target is to be seen while a panel covers the right half, in pixels from the left; nothing while none does.</summary>
    public float? PlaceBesidePanel { get; set; }

    private void StepAside()
    {
        var isCovered = PlaceBesidePanel is not null && target.Exists() && !isShoulderViewEnabled && !Partner.Exists() && !Opponent.Exists();
        if (isCovered && seenBeside != PlaceBesidePanel)
            asideOfPanel = FindAside(PlaceBesidePanel!.Value);
        seenBeside = isCovered ? PlaceBesidePanel : null;
        panelShare = Numbers.Lerp(panelShare, isCovered ? 1 : 0, Math.Min(Time.Delta * PanelSmoothing, 1));
        StepAsideForFoe();
        aside = Numbers.Lerp(asideOfFight, asideOfPanel, panelShare);
    }

    private float FindAside(float place)
    {
        var wanted = (Screen.Width / 2f - place) / targetCamera.PixelsOfMetre;
        var way = Vector3.Transform(new Vector3(wanted, 0, -1), Angles.FromEuler(xRotation, yRotation, 0)) * zoomDistance;
        var room = FindRoom(target!.Position + Vector3.UnitY * targetOffset.Y, way.Normalized(), way.Length(), wallHitLayerMask | roofLayerMask, out _);
        return room < way.Length() * RoomForPanel ? usualAside : wanted;
    }
}
