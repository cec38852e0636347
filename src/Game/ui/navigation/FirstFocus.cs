using Engine.Widgets;

namespace Brevant;

/// <summary>Its widget has the focus whenever it appears, as if reached by the arrow keys, unless somebody is typing.</summary>
public sealed class FirstFocus : Component
{
    protected override void OnEnabled()
    {
        if (!Focus.IsTyping)
            Get<Selectable>()?.TakeFocus();
    }
}
