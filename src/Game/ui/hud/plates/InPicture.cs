using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

internal static class InPicture
{
    /// <summary>Where a widget that hangs in the world is seen, in pixels. Nowhere if it is behind the camera.</summary>
    public static Rectangle FindIn(this RectTransform widget, Camera camera) => widget.FindIn(camera, out _);

    public static Rectangle FindIn(this RectTransform widget, Camera camera, out float metresPerPixel)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        widget.GetCorners(corners);
        var (low, high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
        metresPerPixel = 0;
        if (low.Z <= 0 || high.Y <= low.Y)
            return default;
        metresPerPixel = Vector3.Distance(corners[0], corners[1]) / (high.Y - low.Y);
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
