/*
 * Turns mouse presses into clicks on world objects that carry a RaycastButton3D. SetupInstance
 * creates the shared manager on demand, and again if the old one was destroyed; Instance goes
 * through it. OnFrame notes where a press began and starts a countdown, and a release that is near
 * enough and soon enough casts a ray from the pointer and invokes the buttons it hits.
 */
using Engine.Space;
using Torvane;

namespace UtilsComponents;

/// <summary>Tells things in the world when they are clicked: every one under the pointer, the nearest first.</summary>
public partial class RaycastButtonManager3D : CameraComponent
{
    private static RaycastButtonManager3D? _instance;

    public int allocSize = 64;
    public float maxDistance = 1000;
    public float clickDetectDuration = 1;
    public float clickDetectDistance = 10;

    private Hit[] _hits = [];
    private float _pressCountDown;
    private Vector3 _pressPosition;

    public static RaycastButtonManager3D Instance
    {
        get
        {
            SetupInstance();
            return _instance!;
        }
    }

    public static void SetupInstance()
    {
        if (!_instance.Exists())
            _instance = new GameObject("_RaycastButtonManager3D").Add<RaycastButtonManager3D>();
    }

    /// <summary>
    /// The buffer is sized once, so a later change to allocSize has no effect.
    /// </summary>
    protected override void OnCreated() => _hits = new Hit[allocSize];

    protected override void OnFrame()
    {
        if (!SetupCamera())
            return;
        var pointer = InputManager.MousePosition();
        if (_pressCountDown <= 0 && InputManager.GetMouseButtonDown(0))
            (_pressCountDown, _pressPosition) = (clickDetectDuration, pointer);
        if (_pressCountDown <= 0)
            return;
        // Unscaled, so that slowed game time does not lengthen the time allowed for a click.
        _pressCountDown -= Time.UnscaledDelta;
        // With the default of 10, a release 9 away from the press is a click and one 10 away is
        // not.
        if (!InputManager.GetMouseButtonUp(0) || Vector3.Distance(_pressPosition, pointer) >= clickDetectDistance)
            return;
        _pressCountDown = 0;
        targetCamera!.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        // Triggers are included because RaycastButton3D turns its collider into one.
        var count = PhysicUtils.SortedRaycastNonAlloc3D(origin, direction, _hits, maxDistance, Physics.AllLayers, Triggers.Include);
        for (var i = 0; i < count; i++)
            _hits[i].GameObject.Get<RaycastButton3D>()?.InvokeOnClick();
    }
}
