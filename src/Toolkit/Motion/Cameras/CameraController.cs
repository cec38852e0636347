using Engine.Pictures;

namespace Toolkit;

/// <summary>Moves a camera in the ways that are switched on. Its owner updates it once a frame.</summary>
public class CameraController
{
    /// <summary>Called in each frame in which the camera has moved.</summary>
    public CALLBACK? OnMoved;

    protected Camera camera = null!;
    protected List<BaseCameraController> controllerList = [];
    protected Vector3 lastPosition;

    public bool IsActive { get; set; }

    public Transform transform => camera.Transform;

    public void Init(Camera camera)
    {
        this.camera = camera;
        controllerList = [];
    }

    public void AddController(BaseCameraController controller)
    {
        controller.Init(camera);
        controllerList.Add(controller);
    }

    /// <summary>The first of its type.</summary>
    public void RemoveController(CameraControllerType type)
    {
        if (controllerList.Find(controller => controller.Type == type) is { } found)
            controllerList.Remove(found);
    }

    public void ClearController() => controllerList.Clear();

    /// <summary>The first of its type.</summary>
    public void ActiveController(CameraControllerType type, bool isActive)
    {
        if (controllerList.Find(controller => controller.Type == type) is { } found)
            found.IsActive = isActive;
    }

    public void SetLocalPosition(Vector3 position) => transform.LocalPosition = position;

    /// <summary>Fast at first, then slower.</summary>
    public void SetPosition(Vector3 target, float duration) =>
        Glide(duration, share => transform.Position = Vectors.Lerp(transform.Position, target, share)).Forget();

    /// <summary>Degrees about each axis. They aren't wrapped: from 350 to 10 it turns through 180.</summary>
    public void SetRotation(Vector3 target, float duration)
    {
        var start = transform.Euler;
        Glide(duration, share => transform.Euler = Vectors.Lerp(start, target, share)).Forget();
    }

    public void Pan(Vector3 axis, float angle, float duration) => SetRotation(transform.LocalEuler + axis * angle, duration);

    public void Update()
    {
        if (!IsActive || controllerList.Count == 0)
            return;
        for (var i = 0; i < controllerList.Count; i++)
        {
            if (controllerList[i].IsActive)
                controllerList[i].Process();
        }
        if (OnMoved is null || Vector3.DistanceSquared(transform.Position, lastPosition) <= float.Epsilon)
            return;
        lastPosition = transform.Position;
        OnMoved();
    }

    private async Task Glide(float duration, Action<float> move)
    {
        for (var timer = 0f; duration > float.Epsilon && timer < duration;)
        {
            timer += Time.Delta;
            move(timer / duration);
            await Wait.Frame;
            if (camera.IsDestroyed)
                return;
        }
        move(1);
    }
}
