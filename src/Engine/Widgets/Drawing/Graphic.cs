using System.Numerics;

namespace Engine.Widgets;

/// <summary>Something visible on a widget's rectangle. An object has one at most; pile up children for more.</summary>
[NeedsTransform(typeof(RectTransform))]
public abstract class Graphic : Component
{
    [Authored] private Colour colour = Colour.White;
    [Authored] private bool takesPointer = true;

    private float opacity = 1;
    private Colour tint = Colour.White;

    public Colour Colour { get => colour; set => Redraw(ref colour, value); }

    /// <summary>Off: the pointer passes through it to what lies behind.</summary>
    public bool TakesPointer
    {
        get => takesPointer;
        set
        {
            if (takesPointer == value)
                return;
            takesPointer = value;
            (Transform as RectTransform)?.MarkForRedraw();
        }
    }

    /// <summary>Fades the picture and leaves <see cref="Colour"/> alone.</summary>
    public float Opacity { get => opacity; set => Redraw(ref opacity, value); }

    /// <summary>What a button lays over it to show its state.</summary>
    public Colour Tint { get => tint; set => Redraw(ref tint, value); }

    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>Where the canvas drew it last.</summary>
    internal Drawn Drawn;

    /// <summary>Rectangles to keep free for when there is more to draw.</summary>
    internal virtual int SpareRectangles => 0;

    internal Colour Shown => Tints.Lay(colour, tint);

    /// <summary>Draws into the rectangle. Called only when something on the canvas has changed.</summary>
    protected abstract void Draw(Painter painter);

    /// <summary>A graphic may be hit in a part of its rectangle only; the point is counted from the pivot.</summary>
    protected virtual bool IsHit(Vector2 point) => true;

    internal void DrawWith(Painter painter) => Draw(painter);

    internal bool IsHitAt(Vector2 point) => IsHit(point);

    /// <summary>It looks different, in the same place.</summary>
    protected void Redraw() => (Transform as RectTransform)?.MarkForRedraw(this);

    protected void Redraw<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (GameObject is not null)
            Redraw();
    }

    protected override void OnEnabled()
    {
        if (Transform is not RectTransform rect)
        {
            Log.Error($"{Name}: a {GetType().Name} needs an object made by RectTransform.Make");
            return;
        }
        if (rect.Graphic is not null && rect.Graphic != this)
            Log.Error($"{Name} has a {rect.Graphic.GetType().Name} already; its {GetType().Name} needs an object of its own");
        rect.Graphic = this;
        rect.MarkForRedraw();
        rect.MarkForLayout();
    }

    protected override void OnDisabled()
    {
        if (Transform is not RectTransform rect || rect.Graphic != this)
            return;
        rect.Graphic = null;
        rect.MarkForRedraw();
        rect.MarkForLayout();
    }
}
