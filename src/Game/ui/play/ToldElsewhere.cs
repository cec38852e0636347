using Engine.Widgets;

namespace Brevant;

/// <summary>Takes no room while another line says the same in full.</summary>
public sealed class ToldElsewhere : Component
{
    [Authored] private GameObject other = null!;

    private WidgetGroup group = null!;
    private LayoutElement element = null!;

    protected override void OnCreated() => (group, element) = (GetOrAdd<WidgetGroup>(), GetOrAdd<LayoutElement>());

    protected override void OnLateFrame()
    {
        var isTold = other.ActiveInHierarchy;
        element.Height = isTold ? 0 : null;
        group.Opacity = isTold ? 0 : 1;
    }
}
