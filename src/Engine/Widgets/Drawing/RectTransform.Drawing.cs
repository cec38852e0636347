using System.Numerics;

namespace Engine.Widgets;

public sealed partial class RectTransform
{
    private bool isUpright = true;

    internal Graphic? Graphic;
    internal Canvas? Canvas;
    internal Mask? Mask;
    internal WidgetGroup? Appearance;

    internal bool IsQueued;

    /// <summary>A widget that can't be used now: it is pale, with all that stands on it.</summary>
    internal bool IsOff
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            MarkForRedraw();
        }
    }

    /// <summary>From this rectangle's pivot to its parent's.</summary>
    internal Matrix3x2 ToParent
    {
        get
        {
            var at = LocalPosition;
            if (isUpright)
                return Matrix3x2.CreateTranslation(at.X, at.Y);
            // Turned about x or y a widget looks narrower, or mirrored.
            var x = Vector3.Transform(Vector3.UnitX, LocalRotation) * LocalScale.X;
            var y = Vector3.Transform(Vector3.UnitY, LocalRotation) * LocalScale.Y;
            return new Matrix3x2(x.X, x.Y, y.X, y.Y, at.X, at.Y);
        }
    }

    /// <summary>Everything on the canvas, or only a graphic that stays where it is.</summary>
    internal void MarkForRedraw(Graphic? only = null)
    {
        for (Transform? at = this; at is not null; at = at.Parent)
        {
            if (at is RectTransform { Canvas: { HasOwnSheet: true } canvas })
            {
                canvas.MarkForRedraw(only);
                return;
            }
        }
    }

    // A canvas with a sheet of its own is given its place by the canvas around it.
    private void MarkPlaced()
    {
        MarkForRedraw();
        if (Canvas is { HasOwnSheet: true, IsInWorld: false })
            (Parent as RectTransform)?.MarkForRedraw();
    }
}
