/*
 * Makes its own camera from a prefab, destroys it with the component, and centres it on each new
 * current map.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>The camera that sees the whole map from above.</summary>
public partial class BigMap : Component
{
    public GameObject? cameraPrefab;

    private BaseMapInfo? currentMapInfo;
    private GameObject? cameraObject;

    public GameObject? CameraObject => cameraObject;

    protected override void OnCreated() => cameraObject = cameraPrefab?.Copy(active: true);

    protected override void OnDestroyed()
    {
        if (cameraObject.Exists())
            cameraObject.Destroy();
    }

    protected override void OnFrame()
    {
        // The map is remembered only once the camera exists, so until then each frame tries again.
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || map == currentMapInfo || !cameraObject.Exists())
            return;
        currentMapInfo = map;
        var centre = map.MinimapPosition;
        // Only X and Z follow the map; the height stays as the prefab set it.
        cameraObject.Transform.Position = new Vector3(centre.X, cameraObject.Transform.Position.Y, centre.Z);
        cameraObject.Get<Camera>()?.OrthographicSize = map.MinimapOrthographicSize;
    }
}
