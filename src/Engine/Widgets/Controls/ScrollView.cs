using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>
/// A window onto larger content: moved by the wheel, by dragging and by scroll bars. With a <see cref="Mask"/>, whatever an edge
/// cuts pales towards it.
/// </summary>
[NeedsTransform(typeof(RectTransform))]
[HookOrder(LateFrame = 20)]
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    // How much of its speed a thrown content keeps after a second.
    private const float Slide = 0.05f;
    private const float SlowestSlide = 4;

    private const float LongestFade = 28; // a row that is pale as a whole looks as if it couldn't be had
    private const float MostFaded = 0.2f; // of a low window
    private const float Slip = 4; // nobody misses it
    private const float Scrap = 7; // of a line only dots and hooks would be left
    private const float HighestRow = 100; // what is higher is no row of a list

    /// <summary>Passes the new position.</summary>
    public AuthoredEvent<Vector2> onValueChanged = new();

    [Authored] private RectTransform content = null!;
    [Authored] private bool isHorizontal;
    [Authored] private bool isVertical = true;
    [Authored] private float wheelStep = 48;

    /// <summary>Of talk: of a line that the upper edge cuts, nothing is seen.</summary>
    [Authored] private float lineHeight;

    [Authored] private ScrollBar? horizontalBar;
    [Authored] private ScrollBar? verticalBar;

    private Mask? mask;
    private Vector2 speed;
    private Vector2 grabbed;
    private Vector2 grabbedAt;
    private bool isDragged;
    private Vector2 shownAt = new(float.NaN);
    private Vector2 shownSize;
    private Vector2 shownRoom;
    private Vector2 shownPlace;

    public RectTransform Content { get => content; set => content = value; }

    /// <summary>0 to 1: x from the left, y from the bottom, so 1 is the top.</summary>
    public Vector2 Position
    {
        get
        {
            LayoutQueue.Run();
            var (corner, spare) = (Corner, Spare);
            return new Vector2(spare.X > 0 ? -corner.X / spare.X : 0, spare.Y > 0 ? -corner.Y / spare.Y : 1);
        }
        set
        {
            LayoutQueue.Run();
            speed = default;
            MoveTo(-Vector2.Clamp(value, Vector2.Zero, Vector2.One) * Spare);
        }
    }

    /// <summary>Scrolls no further than needed to bring a widget into view.</summary>
    public void Show(RectTransform widget)
    {
        LayoutQueue.Run();
        var (own, seen) = (Rect.WorldRect, widget.WorldRect);
        var scale = own.Width > 0 ? Rect.Width / own.Width : 1;
        // Clear of what pales, if there's room.
        var edge = Math.Clamp((own.Height - seen.Height) / 2, 0, Fade / scale);
        var shift = new Vector2(Missing(own.X, own.Right, seen.X, seen.Right), Missing(own.Y + edge, own.Top - edge, seen.Y, seen.Top)) * scale;
        speed = default;
        MoveTo(Corner + shift);
        GoOnToRow(isUp: false);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        isDragged = true;
        speed = default;
        grabbed = Corner;
        grabbedAt = Rect.ToLocalPoint(pointer.PressedAt);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!isDragged)
            return;
        var before = Corner;
        MoveTo(grabbed + Rect.ToLocalPoint(pointer.Position) - grabbedAt);
        if (Time.UnscaledDelta > 0)
            speed = Vector2.Lerp(speed, (Corner - before) / Time.UnscaledDelta, 0.5f);
    }

    public void OnEndDrag(PointerEvent pointer) => isDragged = false;

    public void OnScroll(PointerEvent pointer)
    {
        speed = default;
        var notches = isVertical ? new Vector2(pointer.Scroll.X, pointer.Scroll.Y) : new Vector2(pointer.Scroll.X + pointer.Scroll.Y, 0);
        MoveTo(Corner + new Vector2(notches.X, -notches.Y) * wheelStep);
        if (notches.Y != 0)
            GoOnToRow(isUp: notches.Y > 0);
    }

    protected override void OnCreated() => mask = Get<Mask>();

    protected override void OnDisabled()
    {
        isDragged = false;
        speed = default;
    }

    protected override void OnLateFrame()
    {
        if (!isDragged && speed != default)
        {
            MoveTo(Corner + speed * Time.UnscaledDelta);
            speed *= MathF.Pow(Slide, Time.UnscaledDelta);
            if (speed.Length() < SlowestSlide)
                speed = default;
        }
        if (content.Size != shownSize || Rect.Size != shownRoom || content.AnchoredPosition != shownPlace)
            MoveTo(Corner);
    }

    private RectTransform Rect => (RectTransform)Transform;

    private float Fade => mask is null ? 0 : Math.Min(LongestFade, Rect.Height * MostFaded);

    /// <summary>How much larger the content is than the window.</summary>
    private Vector2 Spare => Vector2.Max(Vector2.Zero, content.Size - Rect.Size);

    /// <summary>The content's lower left corner as seen from the window's.</summary>
    private Vector2 Corner
    {
        get
        {
            var (at, inner, outer) = (content.LocalPosition, content.Rect, Rect.Rect);
            return new Vector2(at.X + inner.X - outer.X, at.Y + inner.Y - outer.Y);
        }
    }

    private void MoveTo(Vector2 corner)
    {
        var spare = Spare;
        // Content that is smaller than the window keeps to its upper left.
        var top = Rect.Height - content.Height;
        var x = spare.X > 0 ? Math.Clamp(corner.X, -spare.X, 0) : 0;
        var y = spare.Y > 0 ? Math.Clamp(corner.Y, -spare.Y, 0) : top;
        var shift = new Vector2(isHorizontal ? x : Corner.X, isVertical ? y : Corner.Y) - Corner;
        if (shift != default)
            content.AnchoredPosition += shift;
        (shownSize, shownRoom, shownPlace) = (content.Size, Rect.Size, content.AnchoredPosition);
        if (mask is not null)
            FadeEdges(mask, isVertical && spare.Y > 0);
        var position = new Vector2(spare.X > 0 ? -Corner.X / spare.X : 0, spare.Y > 0 ? -Corner.Y / spare.Y : 1);
        horizontalBar?.Follow(this, position.X, Rect.Width / Math.Max(1, content.Width));
        verticalBar?.Follow(this, position.Y, Rect.Height / Math.Max(1, content.Height));
        if (position == shownAt)
            return;
        shownAt = position;
        onValueChanged.Invoke(position);
    }

    /// <summary>A list begins with a whole row.</summary>
    private void GoOnToRow(bool isUp)
    {
        if (!isVertical || lineHeight > 0 || Spare.Y <= 0)
            return;
        var (above, below) = FindCut(content, Rect.Rect.Y + Rect.Height);
        if (above + below <= HighestRow)
            MoveTo(Corner + new Vector2(0, isUp ? -above : below));
    }

    private void FadeEdges(Mask mask, bool hasMore)
    {
        var (high, low) = hasMore ? (FindCut(content, Rect.Rect.Y + Rect.Height), FindCut(content, Rect.Rect.Y)) : default;
        var (top, bottom) = (high.Above < Slip ? 0 : high.Below, low.Below < Slip ? 0 : low.Above);
        var hasLines = lineHeight > 0;
        mask.Hidden = (hasLines ? top % lineHeight : top < Scrap ? top : 0, bottom < Scrap ? bottom : 0);
        mask.Fading = (hasLines || top < Scrap ? 0 : Math.Min(Fade, top), bottom < Scrap ? 0 : Math.Min(Fade, bottom));
    }

    /// <summary>How much of what lies across an edge is on either side of it.</summary>
    private static (float Above, float Below) FindCut(RectTransform group, float edge)
    {
        edge -= group.LocalPosition.Y;
        foreach (var child in group.ChildList)
        {
            if (child is not RectTransform { GameObject.ActiveSelf: true } part)
                continue;
            var low = part.LocalPosition.Y + part.Rect.Y;
            var (above, below) = (low + part.Height - edge, edge - low);
            if (Math.Min(above, below) > 0)
                return part.Group is not null && part.Graphic is null ? FindCut(part, edge) : (above, below);
        }
        return default;
    }

    private static float Missing(float low, float high, float from, float to) =>
        to - from > high - low || from < low ? low - from : to > high ? high - to : 0;
}
