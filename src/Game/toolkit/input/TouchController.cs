/*
 * Reads the touches on each Update and calls the listeners. With a second finger it measures a
 * pinch; otherwise it follows one finger: going down stores time and place, moving reports steps,
 * and going up lets End decide between tap, swipe and nothing. The last position and distance
 * carry over from one Update to the next, so it has to run each frame to see a finger come and go.
 */
using Engine.Devices;

namespace QEL;

/// <summary>Makes taps, swipes and pinches of the fingers on the screen.</summary>
public partial class TouchController
{
    public const float tapTime = 1;
    public const float tapDistance = 10;
    /// <summary>
    /// End compares squares, which spares a root, so this has to stay the square of tapDistance, as
    /// swipeDistanceSqr has to for swipeDistance.
    /// </summary>
    public const float tapDistanceSqr = 100;
    public const float swipeTime = 0.33333334f;
    public const float swipeDistance = 50;
    public const float swipeDistanceSqr = 2500;

    private readonly Vector2[] beginTouchPosition = new Vector2[2];
    private readonly Vector2[] lastTouchPosition = new Vector2[1];
    private readonly List<OnBegin> onBeginList = [];
    private readonly List<OnMove> onMoveList = [];
    private readonly List<OnTap> onTapList = [];
    private readonly List<OnSwipe> onSwipeList = [];
    private readonly List<OnZoom> onZoomList = [];
    private float lastDistance;
    private double startTime;

    public delegate void OnBegin();

    public delegate void OnMove(Vector2 way);

    public delegate void OnTap(Vector2 position);

    public delegate void OnSwipe(float duration, Vector2 way);

    public delegate void OnZoom(float change);

    /// <summary>For the whole program: with one finger there are no pinches.</summary>
    internal static bool SeesTwo { get; set; } = true;

    public void AddTouchBeginEvent(OnBegin callback) => AddOnce(onBeginList, callback);

    public void AddTouchMoveEvent(OnMove callback) => AddOnce(onMoveList, callback);

    public void AddTapEvent(OnTap callback) => AddOnce(onTapList, callback);

    public void AddSwipeEvent(OnSwipe callback) => AddOnce(onSwipeList, callback);

    public void AddZoomEvent(OnZoom callback) => AddOnce(onZoomList, callback);

    public void RemoveTouchBeginEvent(OnBegin callback) => onBeginList.Remove(callback);

    /// <summary>
    /// An OnMove argument picks this overload, which works on the list of move listeners.
    /// </summary>
    public void RemoveTouchBeginEvent(OnMove callback) => onMoveList.Remove(callback);

    public void RemoveTapEvent(OnTap callback) => onTapList.Remove(callback);

    public void RemoveSwipeEvent(OnSwipe callback) => onSwipeList.Remove(callback);

    public void RemoveZoomEvent(OnZoom callback) => onZoomList.Remove(callback);

    public void Update()
    {
        if (Find(1) is not null)
            MultiTouchEvent();
        else
            SingleTouchEvent();
    }

    public void SingleTouchEvent()
    {
        if (Find(0) is not { } touch)
            return;
        if (touch.WentDown)
        {
            startTime = Time.Now;
            beginTouchPosition[0] = touch.Position;
            Each(onBeginList, callback => callback());
        }
        else if (touch.WentUp)
            End(touch.Position);
        else if (touch.Position != lastTouchPosition[0])
            Each(onMoveList, callback => callback(lastTouchPosition[0] - touch.Position));
        // Stored after the calls, since a move is the last position minus the current one: from x
        // 100 to 110, listeners get -10.
        lastTouchPosition[0] = touch.Position;
    }

    public void MultiTouchEvent()
    {
        if (Find(0) is not { } first || Find(1) is not { } second)
            return;
        var distance = Vector2.Distance(first.Position, second.Position);
        if (first.WentDown)
        {
            (beginTouchPosition[0], beginTouchPosition[1]) = (first.Position, second.Position);
            // The distance at the start is only a base to measure from, so no zoom is reported
            // yet.
            lastDistance = distance;
            return;
        }
        // Positive when the fingers part: from 100 to 120 gives 20. When the first finger has just
        // left, it is 0 and nobody is called.
        var change = first.WentUp ? 0 : distance - lastDistance;
        if (change == 0)
            return;
        lastDistance = distance;
        Each(onZoomList, callback => callback(change));
    }

    private void End(Vector2 position)
    {
        // Subtracted as doubles before the cast, so a large clock value costs no precision.
        var elapsed = (float)(Time.Now - startTime);
        var way = position - beginTouchPosition[0];
        // In 0.2 seconds, a way of (6, 7) is a tap, as 85 is below 100, and (60, 0) is a swipe, as
        // 3600 is above 2500. A way of (30, 0) is neither.
        if (elapsed < tapTime && way.LengthSquared() < tapDistanceSqr)
            Each(onTapList, callback => callback(position));
        else if (elapsed <= swipeTime && way.LengthSquared() > swipeDistanceSqr)
            Each(onSwipeList, callback => callback(elapsed, way));
    }

    /// <summary>The fingers in their order; one that has just left counts once more.</summary>
    private static Touch? Find(int index)
    {
        for (var id = 0; id < Touches.Limit && (index == 0 || SeesTwo); id++)
        {
            var touch = Touches.Get(id);
            // The index drops only when a touch counts. With ids 2 and 5 held, Find(1) passes over
            // 2 while index falls to 0, then returns 5. Without SeesTwo, the loop for index 1
            // doesn't even start.
            if ((touch.IsHeld || touch.WentUp) && index-- == 0)
                return touch;
        }
        return null;
    }

    private static void AddOnce<T>(List<T> callbacks, T callback)
    {
        if (!callbacks.Contains(callback))
            callbacks.Add(callback);
    }

    private static void Each<T>(List<T> callbacks, Action<T> call)
    {
        // Goes by index, so a listener added during the calls doesn't break the loop and is called
        // as well.
        for (var i = 0; i < callbacks.Count; i++)
            call(callbacks[i]);
    }
}
