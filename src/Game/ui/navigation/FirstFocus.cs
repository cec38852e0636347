using Engine.Widgets;

namespace Brevant;

/// <summary>Its widget has the focus when it appears, as if reached by the arrow keys.</summary>
public sealed class FirstFocus : Component
{
    protected override void OnStarted() => Get<Selectable>()?.TakeFocus();
}
