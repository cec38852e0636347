using System.Numerics;

namespace Engine.Widgets;

/// <summary>A graphic that was drawn and can be hit. The area is what is seen of it on its sheet.</summary>
internal readonly record struct Hit(Graphic Graphic, Matrix3x2 ToSheet, Rectangle Area)
{
    public bool Contains(Vector2 point)
    {
        if (!Area.Contains(point) || !Matrix3x2.Invert(ToSheet, out var back))
            return false;
        var local = Vector2.Transform(point, back);
        return Graphic.Rect.Rect.Contains(local) && Graphic.IsHitAt(local);
    }
}
