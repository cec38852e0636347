using Engine.Widgets;

namespace Toolkit;

/// <summary>A straight line on a canvas: an image whose pivot is the middle of its left side, stretched and turned.</summary>
public class LineRenderer2D : Component
{
    public Image? lineImage;

    public void Init(Vector2 start, Vector2 end, Colour color, int lineThin)
    {
        lineImage ??= Get<Image>()!;
        var way = end - start;
        var angle = Angles.Between(new Vector3(way, 0), Vector3.UnitX);
        lineImage.Colour = color;
        lineImage.Rect.AnchoredPosition = start;
        lineImage.Rect.Size = new Vector2(way.Length(), lineThin);
        lineImage.Rect.LocalRotation = Angles.FromEuler(0, 0, end.Y < start.Y ? -angle : angle);
    }
}
