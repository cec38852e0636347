using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

internal static class IconExtensions
{
    /// <summary>Undistorted, and gone if there is none.</summary>
    public static void ShowIcon(this Image? image, Sprite? icon)
    {
        if (image is null)
            return;
        image.Sprite = icon;
        image.KeepsAspect = true;
        image.GameObject.SetActive(icon is not null);
    }
}
