using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>As large as a fingertip on a screen that is touched, and smaller where a mouse points.</summary>
public sealed class LargeForThumbs : Component
{
    /// <summary>Of a fingertip.</summary>
    [Authored] private float size = 44;

    protected override void OnCreated()
    {
        if (!Touches.AreAlone)
            return;
        var rect = (RectTransform)Transform;
        (rect.Width, rect.Height) = (Math.Max(rect.Width, size), Math.Max(rect.Height, size));
        var room = GetOrAdd<LayoutElement>();
        if (room.MinHeight is { } least)
            room.MinHeight = Math.Max(least, size); // it grows with its text
        else
            room.Height = rect.Height; // in a row
    }
}
