using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>As large as a fingertip on a screen that is touched, and smaller where a mouse points.</summary>
public sealed class LargeForThumbs : Component
{
    private const float Fingertip = 44;

    protected override void OnCreated()
    {
        if (!Touches.AreAlone)
            return;
        var rect = (RectTransform)Transform;
        (rect.Width, rect.Height) = (Math.Max(rect.Width, Fingertip), Math.Max(rect.Height, Fingertip));
        GetOrAdd<LayoutElement>().Height = rect.Height; // in a row
    }
}
