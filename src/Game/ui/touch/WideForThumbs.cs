using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Farther apart on a screen that is touched: a fingertip covers the gaps that do for a mouse.</summary>
public sealed class WideForThumbs : Component
{
    [Authored] private float spacing;

    protected override void OnCreated()
    {
        if (Touches.AreAlone)
            Get<ColumnLayout>()!.Spacing = spacing;
    }
}
