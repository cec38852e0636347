using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

public enum WidgetState
{
    Normal, Highlighted, Pressed, Selected, Disabled,
}

/// <summary>What kind of reason keeps a widget from doing anything.</summary>
public enum Reason
{
    /// <summary>Something is missing, too dear or refused.</summary>
    Lack,

    /// <summary>Nothing is wrong: it says what to do first, or that there is nothing to do.</summary>
    Hint,

    /// <summary>It does its work, though not all that one may hope for.</summary>
    Warning,

    /// <summary>It works again in a moment, by itself: it stays what calls, though darker.</summary>
    Wait,
}

/// <summary>Which way arrow keys lead from a widget.</summary>
public enum NavigationMode
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,

    /// <summary>To the nearest in the direction.</summary>
    Automatic = 3,

    /// <summary>To those that are named.</summary>
    Explicit = 4,
}

/// <summary>A widget that can be pointed at, pressed, focused and switched off, and shows it.</summary>
public abstract class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IFocus, IMove
{
    private static readonly List<Selectable> all = [];
    private static readonly Colour whileWaiting = new(0.76f, 0.76f, 0.76f, 1);

    [Authored] private bool isInteractable = true;
    [Authored] private Graphic? graphic;
    [Authored] private GameObject? focusMark;
    [Authored] private StateColours colours = new();
    [Authored] private PlainLook? lookWhenOff;
    [Authored] private NavigationMode navigation = NavigationMode.Automatic;

    /// <summary>It closes what it stands on, so no way begins there as long as there is anything else.</summary>
    [Authored] private bool isWayOut;

    [Authored] private bool wrapsAround;
    [Authored] private Selectable? up;
    [Authored] private Selectable? down;
    [Authored] private Selectable? left;
    [Authored] private Selectable? right;

    private bool isOver;
    private bool isPressed;
    private Reason reason;

    public static IReadOnlyList<Selectable> All => all;

    /// <summary>The one that the pointer is over.</summary>
    public static Selectable? Pointed { get; private set; }

    /// <summary>The widget's own switch; a group above it may switch it off as well.</summary>
    public bool IsInteractable => isInteractable && !IsBusy;

    /// <summary>An answer is under way. It is off until that is there, and then as it was.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
        }
    }

    /// <summary>What the player has pressed last, whether or not it did anything.</summary>
    public static Selectable? LastPressed { get; protected set; }

    /// <summary>Why a press would do nothing now. It looks switched off then, whether or not it can be pressed.</summary>
    public string Refusal { get; private set; } = "";

    /// <summary>Nothing is wrong: the refusal only says what comes first.</summary>
    public bool IsHint { get; private set; }

    /// <summary>It works again by itself, and says itself when.</summary>
    public bool IsWaiting => Refusal.Length > 0 && reason == Reason.Wait;

    /// <summary>It can still be pressed.</summary>
    /// <param name="why">Empty if it does something.</param>
    public void Rest(string why, Reason kind) => Set(why, kind, isOff: false);

    public void Rest() => Set("", Reason.Lack, isOff: false);

    /// <summary>Switches it off together with its reason, and on again without one.</summary>
    public void Allow(string whyNot, Reason kind) => Set(whyNot, kind, isOff: whyNot.Length > 0);

    public void Allow() => Set("", Reason.Lack, isOff: false);

    /// <summary>Something else is the main thing now: it can be used, but looks like any other.</summary>
    public bool IsPlain { get; set => Change(ref field, value); }

    private bool IsOff => Refusal.Length > 0 && reason is Reason.Lack or Reason.Hint || State == WidgetState.Disabled;

    /// <summary>Seen around it while it has the focus.</summary>
    public Graphic? FocusRing => focusMark?.Get<Graphic>();

    /// <summary>It can be used: its own switch and those of all groups around it are on.</summary>
    public bool CanBeUsed
    {
        get
        {
            if (!IsInteractable || !IsRunning)
                return false;
            for (var at = Transform; at is not null; at = at.Parent)
            {
                if (at is RectTransform { Appearance: { IsInteractable: false } })
                    return false;
            }
            return true;
        }
    }

    public WidgetState State { get; private set; }

    /// <summary>Tinted to show the state; by default the one on the same object.</summary>
    public Graphic? Graphic
    {
        get => graphic ??= Get<Graphic>();
        set
        {
            graphic = value;
            Refresh(atOnce: true);
        }
    }

    public StateColours Colours
    {
        get => colours;
        set
        {
            colours = value;
            Refresh(atOnce: true);
        }
    }

    public NavigationMode Navigation { get => navigation; set => navigation = value; }

    /// <summary>Past the last in a direction comes the first.</summary>
    public bool WrapsAround { get => wrapsAround; set => wrapsAround = value; }

    /// <summary>For the explicit mode.</summary>
    public void SetNeighbours(Selectable? newUp, Selectable? newDown, Selectable? newLeft, Selectable? newRight) =>
        (up, down, left, right) = (newUp, newDown, newLeft, newRight);

    public void TakeFocus() => Focus.Set(GameObject);

    /// <summary>
    /// Where a way through an object begins, or through whatever lies on top: at the top left. Fields to type in would take the
    /// keys at once. Among entries it begins at the chosen one, about which the rest of the panel tells.
    /// </summary>
    public static Selectable? FindFirst(Transform? below = null)
    {
        var (first, highest, least) = ((Selectable?)null, int.MinValue, float.MaxValue);
        foreach (var widget in all)
        {
            if (widget is InputField || widget.navigation == NavigationMode.None || below is not null && !widget.Transform.IsWithin(below) || !widget.CanBeUsed)
                continue;
            var order = FindOrder(widget.Transform);
            var centre = ((RectTransform)widget.Transform).WorldRect.Centre;
            var place = widget.isWayOut ? float.MaxValue / 2 : centre.X - 3 * centre.Y;
            if (order > highest || order == highest && place < least)
                (first, highest, least) = (widget, order, place);
        }
        return first is Toggle { Group: { } group } && group.FindOn() is { CanBeUsed: true } chosen ? chosen : first?.Get<ListRow>()?.FindChosen() ?? first;
    }

    public virtual Selectable? FindNext(MoveDirection direction) => direction switch
    {
        MoveDirection.Up => Find(up, Vector2.UnitY, isSideways: false),
        MoveDirection.Down => Find(down, -Vector2.UnitY, isSideways: false),
        MoveDirection.Left => Find(left, -Vector2.UnitX, isSideways: true),
        _ => Find(right, Vector2.UnitX, isSideways: true),
    };

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isOver = true;
        Pointed = this;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isOver = false;
        Leave();
        Refresh();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left || !CanBeUsed)
            return;
        isPressed = true;
        if (navigation != NavigationMode.None)
            Focus.Set(GameObject, isVisible: false);
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        isPressed = false;
        Refresh();
    }

    public virtual void OnFocus() => Refresh();

    public virtual void OnBlur() => Refresh();

    public virtual void OnMove(MoveDirection direction)
    {
        if (FindNext(direction)?.EnterFrom(this) is not { } next)
            return;
        next.TakeFocus();
        next.GameObject.GetInParent<ScrollView>()?.Show((RectTransform)next.Transform);
    }

    /// <summary>Who takes the focus when it comes here from another one.</summary>
    internal virtual Selectable EnterFrom(Selectable other) => this;

    protected override void OnEnabled()
    {
        all.Add(this);
        isOver = isPressed = false;
        Refresh(atOnce: true);
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        Leave();
        if (LastPressed == this)
            LastPressed = null;
        if (Focus.Current == GameObject)
            Focus.Set(null);
        Refresh(atOnce: true);
    }

    private void Leave()
    {
        if (Pointed == this)
            Pointed = null;
    }

    private void Set(string why, Reason kind, bool isOff)
    {
        IsHint = kind == Reason.Hint;
        if (Refusal == why && isInteractable == !isOff)
            return;
        (Refusal, isInteractable, reason) = (why, !isOff, kind);
        Show();
    }

    private void Show()
    {
        if (!IsInteractable && Focus.Current == GameObject)
            Focus.Set(null);
        Refresh();
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Refresh();
    }

    /// <summary>Called when a group around it was switched, and when the state may have changed.</summary>
    protected void Refresh(bool atOnce = false)
    {
        if (GameObject is null)
            return;
        var isFocused = Focus.Current == GameObject && ShowsFocus;
        State = !CanBeUsed ? WidgetState.Disabled
            : isPressed && isOver ? WidgetState.Pressed
            : isFocused ? WidgetState.Selected
            : isOver ? WidgetState.Highlighted
            : WidgetState.Normal;
        focusMark?.SetActive(isFocused && State != WidgetState.Disabled);
        (Transform as RectTransform)?.IsOff = IsOff;
        lookWhenOff?.Show(Graphic, IsOff, IsPlain || Refusal.Length > 0 && reason == Reason.Warning);
        OnStateChanged();
        if (Graphic is not { } shown)
            return;
        var tint = IsOff ? colours.normal : IsWaiting ? colours.normal * whileWaiting : State switch
        {
            WidgetState.Highlighted => colours.highlighted,
            WidgetState.Pressed => colours.pressed,
            WidgetState.Selected => colours.selected,
            _ => colours.normal,
        };
        Fades.Start(shown, tint, atOnce ? 0 : colours.fade);
    }

    /// <summary>For widgets that show their state in a way of their own.</summary>
    protected virtual void OnStateChanged() { }

    /// <summary>Whether the focus is shown while this widget has it.</summary>
    protected virtual bool ShowsFocus => Focus.IsVisible;

    internal void RefreshFocus() => Refresh();

    internal static void RefreshAll(RectTransform below)
    {
        foreach (var widget in all)
        {
            if (widget.Transform.IsWithin(below))
                widget.Refresh();
        }
    }

    internal static void Reset()
    {
        all.Clear();
        Pointed = null;
    }

    private Selectable? Find(Selectable? named, Vector2 way, bool isSideways) => navigation switch
    {
        NavigationMode.Explicit => named.Exists() && named.CanBeUsed ? named : null,
        NavigationMode.Horizontal when !isSideways => null,
        NavigationMode.Vertical when isSideways => null,
        NavigationMode.None => null,
        _ => FindNearest(way),
    };

    private static int FindOrder(Transform widget)
    {
        for (var at = widget; at is not null; at = at.Parent)
        {
            if (at is RectTransform { Canvas.Order: { } order })
                return order;
        }
        return 0;
    }

    // Near and straight ahead is best: the distance counts more the further it leads off the way.
    private Selectable? FindNearest(Vector2 way)
    {
        var own = ((RectTransform)Transform).WorldRect;
        var from = own.Centre + way * own.Size / 2;
        var (best, bestScore) = ((Selectable?)null, float.MaxValue);
        var (farthest, farthestScore) = ((Selectable?)null, float.MaxValue);
        var canvas = Canvas.Of(Transform);
        foreach (var other in all)
        {
            if (other == this || other.navigation == NavigationMode.None || !other.CanBeUsed || Canvas.Of(other.Transform) != canvas)
                continue;
            var step = ((RectTransform)other.Transform).WorldRect.Centre - from;
            var ahead = Vector2.Dot(step, way);
            var aside = Math.Abs(step.X * way.Y) + Math.Abs(step.Y * way.X);
            if (ahead > 0 && ahead + aside * 2.5f < bestScore)
                (best, bestScore) = (other, ahead + aside * 2.5f);
            else if (ahead < -own.Size.Length() && ahead + aside * 2.5f < farthestScore)
                (farthest, farthestScore) = (other, ahead + aside * 2.5f);
        }
        return best ?? (wrapsAround ? farthest : null);
    }
}
