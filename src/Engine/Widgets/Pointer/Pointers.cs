/*
 * Finds the topmost widget under the mouse and under fingers, and tells it and its parents what
 * happens there. Run goes through the pointers once a frame: for each one Aim notes position and
 * hit, Enter reports which objects were left or entered, and Press leads to Begin, Drag or
 * Release. A PointerEvent keeps the state of its press between frames, from Begin, which picks the
 * receivers, to Release, which clears them. A press may be ignored, if Rest was called or if the
 * widget has just slipped under the mouse, but it is tracked until its end all the same.
 */
using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>Turns what mouse and fingers do into events for widgets, once a frame before all frame hooks.</summary>
public static partial class Pointers
{
    /// <summary>Units that a pressed pointer may move before that is a drag.</summary>
    private const float DragThreshold = 6;

    /// <summary>Units that a finger covers.</summary>
    private const float Fingertip = 44;

    /// <summary>
    /// The left button has to stay first: entering, leaving, the wheel and the watch for slipped
    /// rows go by mouse[0], while the other two only press and drag.
    /// </summary>
    private static readonly PointerEvent[] mouse =
        [new(0, MouseButton.Left), new(-2, MouseButton.Right), new(-3, MouseButton.Middle)];

    private static readonly PointerEvent[] fingers = MakeFingers();
    /// <summary>
    /// In half fingertips, tried in this order, so that the nearer ring wins: 0.5 is 11 units from
    /// the touch, 1 is 22.
    /// </summary>
    private static readonly Vector2[] besideFinger = [new(0, 0.5f), new(0, -0.5f), new(0.5f, 0), new(-0.5f, 0), new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];
    /// <summary>
    /// Scratch list for lookups, cleared before each use. Nothing in it may be relied on after
    /// another lookup.
    /// </summary>
    private static readonly List<Graphic> hits = [];
    private static readonly List<GameObject> path = [];

    /// <summary>
    /// In unscaled seconds, like Time.UnscaledNow. Begin compares with it, so a press that started
    /// earlier goes on undisturbed.
    /// </summary>
    private static double restsUntil;

    /// <summary>The mouse, or a finger that is down, is over a widget.</summary>
    public static bool IsOverWidget { get; private set; }

    /// <summary>What is being dragged at the moment, if anything.</summary>
    public static GameObject? Dragged
    {
        get
        {
            foreach (var pointer in mouse)
            {
                if (pointer.Dragged.Exists())
                    return pointer.Dragged;
            }
            return Array.Find(fingers, finger => finger.Dragged.Exists())?.Dragged;
        }
    }

    /// <summary>Where a widget was pressed or something was let go last, and when.</summary>
    public static (Vector2 Place, double At) LastPress { get; private set; } = (default, double.MinValue);

    /// <summary>All widgets under a pixel that take the pointer, the topmost first.</summary>
    public static void FindHits(Vector2 pixel, List<GameObject> found)
    {
        // Adds to the caller's list without clearing it.
        Canvases.Refresh();
        hits.Clear();
        Canvases.FindHits(pixel, hits);
        foreach (var hit in hits)
            found.Add(hit.GameObject);
    }

    /// <summary>The text under the mouse of which not all is seen.</summary>
    public static Label? FindShortened() =>
        Mouse.IsPresent && !Mouse.IsLocked && Canvases.FindTop(Mouse.Position) is Label { IsShortened: true } text ? text : null;

    /// <summary>
    /// The widget on which the press began that is at this pixel now, or has just ended there. What it did may have taken the
    /// widget away since.
    /// </summary>
    public static GameObject? FindPressed(Vector2 pixel) => FindPressed(mouse, pixel) ?? FindPressed(fingers, pixel);

    /// <summary>Presses that begin within these seconds do nothing to widgets: they were meant for what stood there before.</summary>
    public static void Rest(double seconds) => restsUntil = Time.UnscaledNow + seconds;

    internal static void Run()
    {
        IsOverWidget = false;
        // Before the new input, so that BeganOn outlives the release by the rest of that frame and
        // FindPressed can still answer.
        Forget(mouse);
        Forget(fingers);
        if (!Mouse.IsPresent && !Touches.HasScreen)
            return;
        // Find doesn't refresh by itself. Whoever looks again after handlers have run, as Begin
        // and Release do, has to refresh first.
        Canvases.Refresh();
        if (Mouse.IsPresent)
            RunMouse();
        if (Touches.HasScreen)
        {
            for (var i = 0; i < fingers.Length; i++)
                RunFinger(fingers[i], Touches.Get(i));
        }
    }

    internal static void Reset()
    {
        // Drops presses and drags silently: no widget is told of a release, an end of a drag or a
        // leaving.
        foreach (var pointer in mouse.Concat(fingers))
        {
            pointer.Hit = pointer.BeganOn = pointer.Pressed = pointer.Dragged = pointer.Clickable = pointer.Draggable = null;
            pointer.IsDown = false;
            pointer.Entered.Clear();
        }
        IsOverWidget = false;
        restsUntil = 0;
        (slipped, slippedAt, scrolledAt, aimedAt) = (null, double.MinValue, double.MinValue, default);
        LastPress = (default, double.MinValue);
    }

    private static GameObject? FindPressed(PointerEvent[] pointers, Vector2 pixel)
    {
        foreach (var pointer in pointers)
        {
            // Compared exactly, so the pixel must be the very position that the pointer was last
            // aimed at.
            if (pointer.BeganOn is not null && pointer.Position == pixel)
                return pointer.BeganOn;
        }
        return null;
    }

    private static void Forget(PointerEvent[] pointers)
    {
        foreach (var pointer in pointers)
        {
            if (!pointer.IsDown)
                pointer.BeganOn = null;
        }
    }

    private static void RunMouse()
    {
        // A locked pointer only turns the camera.
        var hit = Mouse.IsLocked ? null : Touches.AreAlone ? FindForFinger(Mouse.Position) : Find(Mouse.Position);
        // Added up over mouse and fingers; Run has set it to false before.
        IsOverWidget |= hit is not null;
        foreach (var pointer in mouse)
        {
            Aim(pointer, Mouse.Position, hit);
            pointer.Scroll = Mouse.Scroll;
        }
        if (Mouse.Scroll != Vector2.Zero)
            scrolledAt = Time.UnscaledNow;
        // The order matters. The time of scrolling is noted before Enter, which looks for slipped
        // rows and excuses those that the wheel moved. WatchRow compares the row aimed at so far
        // before Enter may choose another. Press comes last, so that it respects a slip found in
        // this same frame.
        WatchRow();
        Enter(mouse[0], hit);
        if (Mouse.Scroll != Vector2.Zero && hit is not null)
            Send<IScroll>(Above<IScroll>(hit), mouse[0], static (target, pointer) => target.OnScroll(pointer));
        foreach (var pointer in mouse)
            Press(pointer, Mouse.WentDown(pointer.Button), Mouse.IsHeld(pointer.Button));
    }

    private static void RunFinger(PointerEvent pointer, Touch touch)
    {
        // A pointer that is still down is run even if its touch is idle, so that Press can release
        // it.
        if (!touch.IsHeld && !touch.WentUp && !touch.WentDown && !pointer.IsDown)
            return;
        var hit = FindForFinger(touch.Position);
        IsOverWidget |= hit is not null;
        // A new touch hasn't travelled. Without this, a finger lifted at x 100 and set down at x
        // 400 would report a Move of 300.
        if (touch.WentDown)
            pointer.Position = touch.Position;
        Aim(pointer, touch.Position, hit);
        Enter(pointer, hit);
        Press(pointer, touch.WentDown, touch.IsHeld);
        // A lifted finger is over nothing. This comes after Press, so widgets hear of the release
        // and the click before the leaving.
        if (!touch.IsHeld)
            Enter(pointer, null);
    }

    private static GameObject? Find(Vector2 pixel)
    {
        hits.Clear();
        Canvases.FindHits(pixel, hits);
        return hits.Count > 0 ? hits[0].GameObject : null;
    }

    // Nobody sees what lies below his fingertip: what is smaller is pressed beside it, too, unless something else would be.
    private static GameObject? FindForFinger(Vector2 pixel)
    {
        // A control directly under the touch wins over any beside it. If none is near either, the
        // plain hit is returned, so that grounds still get their events.
        var hit = Find(pixel);
        if (FindControl(hit) is not null)
            return hit;
        foreach (var way in besideFinger)
        {
            var beside = Find(pixel + way * (Fingertip / 2 * Canvas.ScreenScale));
            if (FindControl(beside)?.Transform is RectTransform control && IsUnderFinger(control.WorldRect, pixel))
                return beside;
        }
        return hit;
    }

    // Grounds over which a finger is drawn, as to turn the view, are none.
    private static GameObject? FindControl(GameObject? hit) =>
        Above<IPointerClick>(hit) ?? (Above<IPointerDown>(hit) is { } pressed && Above<IDrag>(pressed) != pressed ? pressed : null);

    /// <summary>
    /// Widens a small control around its centre to the size of a fingertip. At scale 1, one of 20
    /// by 60 gets 12 more on the left and right and nothing above or below, which makes 44 by 60.
    /// </summary>
    private static bool IsUnderFinger(Rectangle control, Vector2 pixel)
    {
        var needed = Fingertip * Canvas.ScreenScale;
        var (wider, higher) = (Math.Max(0, needed - control.Width) / 2, Math.Max(0, needed - control.Height) / 2);
        return new Rectangle(control.X - wider, control.Y - higher, control.Width + wider * 2, control.Height + higher * 2).Contains(pixel);
    }

    private static void Aim(PointerEvent pointer, Vector2 position, GameObject? hit)
    {
        pointer.Move = position - pointer.Position;
        pointer.Position = position;
        pointer.Hit = hit;
    }

    private static void Press(PointerEvent pointer, bool wentDown, bool isHeld)
    {
        if (wentDown)
        {
            // Released and pressed again within one frame.
            if (pointer.IsDown)
                Release(pointer);
            Begin(pointer);
        }
        else if (pointer.IsDown && pointer.Move != Vector2.Zero)
        {
            Drag(pointer);
        }
        // Also reached right after Begin: a tap that starts and ends within one frame is pressed
        // and clicked at once.
        if (pointer.IsDown && !isHeld)
            Release(pointer);
    }

    private static void Begin(PointerEvent pointer)
    {
        pointer.IsDown = true;
        pointer.PressedAt = pointer.Position;
        pointer.BeganOn = pointer.Hit;
        pointer.Dragged = null;
        // The receivers are still null from the last Release, so this press moves and ends without
        // reaching a widget. IsDown and BeganOn are set already, so it is still followed to its
        // end.
        if (Time.UnscaledNow < restsUntil || HasSlipped(pointer.Hit))
            return;
        pointer.Clickable = Above<IPointerClick>(pointer.Hit);
        pointer.MeantFor = FindRow(pointer.Hit);
        // A taker of IDrag goes before one that has only IBeginDrag, even if the latter is nearer.
        pointer.Draggable = Above<IDrag>(pointer.Hit) ?? Above<IBeginDrag>(pointer.Hit);
        pointer.Pressed = Above<IPointerDown>(pointer.Hit) ?? pointer.Clickable;
        Focus.LeaveFor(pointer.Hit);
        Send<IPointerDown>(pointer.Pressed, pointer, static (target, pointer) => target.OnPointerDown(pointer));
        if (!pointer.IsLetThrough)
            return;
        // Cleared before starting over, or the next receiver's press would count as let through,
        // too. The one that let it through must be out of the way by now, since the lookup would
        // find it again.
        pointer.IsLetThrough = false;
        Canvases.Refresh();
        pointer.Hit = Find(pointer.Position);
        IsOverWidget = pointer.Hit is not null;
        Begin(pointer);
    }

    private static void Drag(PointerEvent pointer)
    {
        if (pointer.Dragged is null)
        {
            if (!IsShown(pointer.Draggable))
                return;
            // Measured from where the press began, not from the last frame. At a scale of 2 the
            // pointer has to be 12 pixels away; until then it can still become a click.
            if ((pointer.Position - pointer.PressedAt).Length() < DragThreshold * Canvas.ScreenScale)
                return;
            // From now on this is no click.
            pointer.Clickable = null;
            // Someone else held the press and is told now that it is over. Pressed becomes null,
            // so Release doesn't tell him twice. If both are the same object, it hears of the
            // release at the end.
            if (pointer.Pressed != pointer.Draggable)
            {
                Send<IPointerUp>(pointer.Pressed, pointer, static (target, pointer) => target.OnPointerUp(pointer));
                pointer.Pressed = null;
            }
            pointer.Dragged = pointer.Draggable;
            Send<IBeginDrag>(pointer.Dragged, pointer, static (target, pointer) => target.OnBeginDrag(pointer));
        }
        // Checked again because OnBeginDrag may have hidden or destroyed the object. The drag is
        // then given up without a drop or an end.
        if (IsShown(pointer.Dragged))
            Send<IDrag>(pointer.Dragged, pointer, static (target, pointer) => target.OnDrag(pointer));
        else
            pointer.Draggable = pointer.Dragged = null;
    }

    private static void Release(PointerEvent pointer)
    {
        pointer.IsDown = false;
        if (pointer.BeganOn is not null)
            LastPress = (pointer.Position, Time.UnscaledNow);
        var (pressed, clickable, dragged) = (pointer.Pressed, pointer.Clickable, pointer.Dragged);
        Send<IPointerUp>(pressed, pointer, static (target, pointer) => target.OnPointerUp(pointer));
        // A click needs the same clickable under the pointer as at the press, and a row that still
        // stands for the same record: if it showed A then and shows B now, nothing is clicked.
        // Without a row both sides are null and equal.
        if (clickable is not null && clickable.Exists() && Above<IPointerClick>(pointer.Hit) == clickable && Equals(pointer.MeantFor.Row?.Subject, pointer.MeantFor.Subject))
            Send<IPointerClick>(clickable, pointer, static (target, pointer) => target.OnPointerClick(pointer));
        if (IsShown(dragged))
        {
            // What was dragged is often under the pointer, and has let it through since the drag began.
            Canvases.Refresh();
            pointer.Hit = Find(pointer.Position);
            Send<IDrop>(Above<IDrop>(pointer.Hit), pointer, static (target, pointer) => target.OnDrop(pointer));
            if (IsShown(dragged))
                Send<IEndDrag>(dragged, pointer, static (target, pointer) => target.OnEndDrag(pointer));
        }
        // Only after the drop and the end of the drag, whose handlers read Dragged from the
        // pointer. BeganOn stays for Forget.
        pointer.Pressed = pointer.Clickable = pointer.Draggable = pointer.Dragged = null;
    }

    private static void Enter(PointerEvent pointer, GameObject? hit)
    {
        // Entered begins with the hit itself, followed by its parents, so the first entry tells
        // whether anything has changed.
        if (pointer.Entered.Count > 0 && pointer.Entered[0] == hit && hit is not null)
            return;
        if (pointer.Entered.Count == 0 && hit is null)
            return;
        path.Clear();
        for (var at = hit?.Transform; at is not null; at = at.Parent)
            path.Add(at.GameObject);
        if (pointer == mouse[0])
            LookForSlipping(pointer.Entered, path);
        // Leaving is told from the inside out, entering from the outside in. Parents common to
        // both paths hear nothing: from one row to another in the same list, only the rows are
        // told.
        foreach (var left in pointer.Entered)
        {
            if (!path.Contains(left) && left.Exists())
                Send<IPointerExit>(left, pointer, static (target, pointer) => target.OnPointerExit(pointer));
        }
        for (var i = path.Count - 1; i >= 0; i--)
        {
            if (!pointer.Entered.Contains(path[i]))
                Send<IPointerEnter>(path[i], pointer, static (target, pointer) => target.OnPointerEnter(pointer));
        }
        pointer.Entered.Clear();
        pointer.Entered.AddRange(path);
    }

    private static bool IsShown(GameObject? item) => item.Exists() && item.ActiveInHierarchy;

    /// <summary>The nearest object with a component for an event that is switched on.</summary>
    private static GameObject? Above<T>(GameObject? item) where T : class
    {
        for (var at = item?.Transform; at is not null; at = at.Parent)
        {
            foreach (var component in at.GameObject.Components)
            {
                // An object whose matching components are all switched off is passed over, and the
                // event goes on to its parents.
                if (component is T && component.IsRunning && !component.IsDestroyed)
                    return at.GameObject;
            }
        }
        return null;
    }

    /// <summary>
    /// Messages.Send accepts null and logs what a handler throws, so a failing widget doesn't keep
    /// Release from clearing the press.
    /// </summary>
    private static void Send<T>(GameObject? item, PointerEvent pointer, Action<T, PointerEvent> call) where T : class =>
        Messages.Send(item, pointer, call);

    private static PointerEvent[] MakeFingers()
    {
        var made = new PointerEvent[Touches.Limit];
        // The id is the touch's index. Finger 0 thus shares its id with the left mouse button,
        // which is why Enter compares the pointer objects instead.
        for (var i = 0; i < made.Length; i++)
            made[i] = new PointerEvent(i, MouseButton.Left);
        return made;
    }
}
