using Engine.Devices;
using Engine.Pictures;

namespace Torvane;

/// <summary>Keeps the picture's shape whatever the window's, with bars at the sides or above and below.</summary>
public partial class ResponsiveCamera : Component
{
    public Camera? tempCamera;
    public float targetWidth;
    public float targetHeight;

    protected override void OnLateFrame()
    {
        tempCamera ??= Get<Camera>();
        if (!tempCamera.Exists() || !(targetWidth > 0) || !(targetHeight > 0) || Screen.Height <= 0)
            return;
        var ratio = (float)Screen.Width / Screen.Height / (targetWidth / targetHeight);
        tempCamera.Viewport = ratio >= 1
            ? new Rectangle((1 - 1 / ratio) * 0.5f, 0, 1 / ratio, 1)
            : new Rectangle(0, (1 - ratio) * 0.5f, 1, ratio);
    }
}
