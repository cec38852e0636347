using Engine.Pictures;
using Engine.Space;
using Torvane;

namespace Brevant;

/// <summary>Turns a touch of the screen into one of everything under it, near or far.</summary>
public partial class TouchController : Component
{
    private const float Reach = 100;

    private readonly Hit[] _hits = new Hit[16];

    /// <summary>The one that is looked through, if none is stated.</summary>
    public Camera? mainCamera;

    /// <summary>Where it was touched last.</summary>
    [RunTime] public Vector2 screenPosition;

    public void Touch()
    {
        var count = Cast(screenPosition);
        for (var i = 0; i < count; i++)
        {
            // What was touched first may have taken this one away.
            if (_hits[i].Collider.Exists() && _hits[i].Collider.TryGet<ITouchable>(out var touched))
                Touch(touched);
        }
    }

    /// <summary>Who presses here means that, and not the ground behind it.</summary>
    public bool IsOverTouchable(Vector2 position)
    {
        var count = Cast(position);
        for (var i = 0; i < count; i++)
        {
            if (_hits[i].Collider.TryGet<ITouchable>(out _))
                return true;
        }
        return false;
    }

    protected override void OnFrame()
    {
        if (!InputManager.GetMouseButtonUp(0) || BaseUISceneGameplay.Singleton?.IsPointerOverUIObject() == true)
            return;
        var pointer = InputManager.MousePosition();
        screenPosition = new Vector2(pointer.X, pointer.Y);
        Touch();
    }

    private int Cast(Vector2 position)
    {
        if ((mainCamera ?? Camera.Main) is not { } camera)
            return 0;
        camera.ScreenToRay(position, out var origin, out var direction);
        return Physics.Raycast(origin, direction, Reach, _hits, ~0, Triggers.Include);
    }

    private void Touch(ITouchable touched)
    {
        try
        {
            touched.OnTouch();
        }
        catch (Exception error)
        {
            Log.Error(error, "a touch failed");
        }
    }
}
