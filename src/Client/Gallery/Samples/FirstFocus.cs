using Engine;
using Engine.Widgets;

namespace Client;

/// <summary>Its widget has the focus when the sample opens, as if reached by the arrow keys.</summary>
internal sealed class FirstFocus : Component
{
    protected override void OnStarted() => Get<Selectable>()?.TakeFocus();
}
