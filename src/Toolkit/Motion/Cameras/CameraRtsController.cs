using Engine.Devices;
using InputManager = Torvane.InputManager;

namespace Toolkit;

/// <summary>Scrolls along the world's axes when the pointer is near an edge of the screen.</summary>
public class CameraRtsController : BaseCameraController
{
    protected float speed;

    // How wide the edges are: the upper and lower ones in halves of the screen's width, the others in halves of its height.
    protected float topArea;
    protected float buttomArea;
    protected float leftArea;
    protected float rightArea;

    protected float topTriggerArea;
    protected float buttomTriggerArea;
    protected float leftTriggerArea;
    protected float rightTriggerArea;

    /// <summary>Its owner calls this after adding it, and again when the screen has another size.</summary>
    public virtual void Init()
    {
        Type = CameraControllerType.Rts;
        topTriggerArea = Screen.Height - topArea * (Screen.Width / 2);
        buttomTriggerArea = buttomArea * (Screen.Width / 2);
        leftTriggerArea = leftArea * (Screen.Height / 2);
        rightTriggerArea = Screen.Width - rightArea * (Screen.Height / 2);
    }

    public override void Process()
    {
        var pointer = InputManager.MousePosition();
        var step = Time.Delta * speed;
        if (pointer.Y >= topTriggerArea)
            camera!.Transform.Position -= Vector3.UnitX * step;
        else if (pointer.Y <= buttomTriggerArea)
            camera!.Transform.Position += Vector3.UnitX * step;
        if (pointer.X >= rightTriggerArea)
            camera!.Transform.Position += Vector3.UnitZ * step;
        else if (pointer.X <= leftTriggerArea)
            camera!.Transform.Position -= Vector3.UnitZ * step;
    }
}
