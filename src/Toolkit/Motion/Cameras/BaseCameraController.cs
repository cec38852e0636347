using Engine.Pictures;

namespace Toolkit;

/// <summary>One way to move a camera.</summary>
public abstract class BaseCameraController
{
    public CameraControllerType Type;

    protected Camera? camera;

    public bool IsActive { get; set; }

    public virtual void Init(Camera camera) => this.camera = camera;

    /// <summary>Once a frame.</summary>
    public abstract void Process();
}
