/*
 * Gives the camera beside it a draw distance for each listed layer, once at start, so later
 * changes to the list are not applied.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>How far each layer is drawn.</summary>
public partial class CameraCullingByLayer : Component
{
    public bool useSphericalCulling;
    public LayerVisibleDistance[] distanceLayers =
    [
        new(17, 35), new(18, 35), new(8, 35), new(15, 25), new(19, 50), new(9, 35), new(13, 110),
    ];

    protected override void OnStarted()
    {
        if (Get<Camera>() is not { } camera)
            return;
        // Indexed by layer number, so entries must lie in 0 to 31. A layer listed twice takes the
        // later distance, and unlisted ones stay 0.
        var distances = new float[32];
        foreach (var entry in distanceLayers)
            distances[entry.layer] = entry.distance;
        (camera.LayerDistances, camera.HasRoundLayers) = (distances, useSphericalCulling);
    }

    public partial struct LayerVisibleDistance(int layer, float distance)
    {
        public int layer = layer;
        public float distance = distance;
    }
}
