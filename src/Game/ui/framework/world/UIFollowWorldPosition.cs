/*
 * Projects targetPosition onto the screen in OnFrame and lets a UIFollowWorldPositionJob move the
 * element there in OnLateFrame. SetTargetPosition writes the projected point straight to the
 * Transform instead, so nothing glides in from an old place.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Keeps its element over a point of the world: it glides there, and jumps if it's far.</summary>
public partial class UIFollowWorldPosition : Component
{
    public Camera? targetCamera;
    public Vector3 targetPosition;
    /// <summary>
    /// With 5 and a frame of 0.02 seconds, a tenth of the remaining way is covered; 0 or less
    /// jumps.
    /// </summary>
    public float damping = 5;
    public float snapDistance = 100;

    /// <summary>
    /// Null until a camera was there to project with, and OnLateFrame moves nothing before that.
    /// </summary>
    private Vector3? _wantedPosition;

    public Camera? TargetCamera => targetCamera.Exists() ? targetCamera : targetCamera = Camera.Main;

    public void SetTargetPosition(Vector3 position)
    {
        targetPosition = position;
        if (TargetCamera is not { } camera)
            return;
        _wantedPosition = Project(camera);
        Transform.Position = _wantedPosition.Value;
    }

    protected override void OnFrame()
    {
        if (TargetCamera is { } camera)
            _wantedPosition = Project(camera);
    }

    protected override void OnLateFrame()
    {
        if (_wantedPosition is not { } wanted)
            return;
        var job = new UIFollowWorldPositionJob
        {
            wantedPosition = new Vector2(wanted.X, wanted.Y),
            damping = damping,
            snapDistance = snapDistance,
            deltaTime = Time.Delta,
        };
        job.Execute(Transform);
    }

    private Vector3 Project(Camera camera)
    {
        var pixel = camera.WorldToScreen(targetPosition);
        return new Vector3(pixel.X, pixel.Y, 0);
    }
}
