/*
 * Shortcuts for widgets: one moves a rect's anchored Y to 0 and keeps its X, one greys an image.
 */
using Engine.Widgets;

namespace Toolkit;

public static class UIExtension
{
    /// <summary>Shows the top of what scrolls.</summary>
    public static void ResetScrollContentToTop(this RectTransform rectTransform) =>
        rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { Y = 0 };

    public static void SetGrayscaleMaterial(this Image img) => img.IsGrey = true;
}
