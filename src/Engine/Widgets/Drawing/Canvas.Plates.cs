using Engine.Devices;

namespace Engine.Widgets;

public sealed partial class Canvas
{
    private const float LeastSeen = 0.05f;

    // Of the screen. Whatever is larger is a veil over everything.
    private const float Veil = 0.5f;

    // Beyond the widget that it is part of.
    private const float SticksOut = 12;

    // Found whenever the canvas is painted.
    private readonly List<Rectangle> plates = [];

    /// <summary>What covers sheets of the screen up to an order: all widgets above them that can be seen or pressed, without what stands on others.</summary>
    public static void AddPlatesAbove(int order, List<Rectangle> places)
    {
        foreach (var canvas in Canvases.All)
        {
            if (!canvas.isInWorld && canvas.HasOwnSheet && (canvas.Order ?? 0) > order)
                places.AddRange(canvas.plates);
        }
    }

    private void AddPlate(Graphic graphic, Rectangle area, float opacity)
    {
        opacity *= graphic.Opacity;
        if (isInWorld || opacity < LeastSeen || !graphic.TakesPointer && graphic.Shown.A * opacity < LeastSeen
            || area.Width <= 0 || area.Height <= 0 || area.Width * area.Height > Screen.Width * Screen.Height * Veil)
            return;
        var edge = SticksOut * ScreenScale;
        for (var i = plates.Count - 1; i >= 0; i--)
        {
            var under = plates[i];
            if (area.X >= under.X - edge && area.Right <= under.Right + edge && area.Y >= under.Y - edge && area.Top <= under.Top + edge)
                return;
        }
        plates.Add(area);
    }
}
