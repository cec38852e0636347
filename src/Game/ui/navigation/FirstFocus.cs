using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Its widget has the focus whenever it appears, as if reached by the arrow keys, unless somebody is typing.</summary>
public sealed class FirstFocus : Component
{
    /// <summary>For what comes unasked: an Enter may be meant for the chat.</summary>
    [Authored] private bool isForPads;

    protected override void OnEnabled()
    {
        if (!Focus.IsTyping && (!isForPads || Gamepads.AreUsed))
            Get<Selectable>()?.TakeFocus();
    }
}
