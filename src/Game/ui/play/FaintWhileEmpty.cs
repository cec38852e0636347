using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A slot that nothing lies on stands back, until something is dragged that could go there.</summary>
public sealed class FaintWhileEmpty : Component
{
    private const float Faint = 0.4f;

    /// <summary>Active while it's empty.</summary>
    [Authored] private GameObject free = null!;

    private WidgetGroup group = null!;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnLateFrame() => group.Opacity = free.ActiveSelf && UIDragHandler.DraggingObjects.Count == 0 ? Faint : 1;
}
