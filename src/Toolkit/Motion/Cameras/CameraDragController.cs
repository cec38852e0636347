using InputManager = Torvane.InputManager;

namespace Toolkit;

/// <summary>Moves what carries the camera against the mouse while its left button is held.</summary>
public class CameraDragController : BaseCameraController
{
    /// <summary>Metres a second, however fast the mouse is.</summary>
    protected float speed;

    /// <summary>Up and down in place of forward and back.</summary>
    protected bool isVerticalMove;

    protected Transform? cameraMovementObject;

    /// <summary>Its owner calls this after adding it. A camera without a parent gets one.</summary>
    public virtual void Init()
    {
        Type = CameraControllerType.Drag;
        Prepare().Forget();
    }

    public override void Process()
    {
        if (cameraMovementObject is null || !InputManager.GetMouseButton(0))
            return;
        var way = -MouseAxes.Move;
        var direction = isVerticalMove ? new Vector3(way, 0) : new Vector3(way.X, 0, way.Y);
        cameraMovementObject.Shift(direction.Normalized() * (speed * Time.Delta));
    }

    private async Task Prepare()
    {
        if (camera is null)
            await Wait.Until(() => camera is not null);
        var seeing = camera!.Transform;
        if (seeing.Parent is null)
            seeing.SetParent(new GameObject("Camera rig").Transform);
        var rig = seeing.Parent!;
        // The rig takes over where the camera looks on the ground, so that "forward" is the same for both.
        var yaw = seeing.Euler.Y;
        rig.Euler = rig.Euler with { Y = yaw };
        seeing.Euler -= new Vector3(0, yaw, 0);
        cameraMovementObject = rig;
    }
}
