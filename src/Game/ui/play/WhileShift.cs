using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What only few want to know is there as long as Shift is held. Whoever holds no keyboard always reads it.</summary>
public sealed class WhileShift : Component
{
    [Authored] private GameObject shown = null!;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame() => shown.SetActive(
        !Focus.IsTyping && (Keyboard.IsHeld(Key.LeftShift) || Keyboard.IsHeld(Key.RightShift)) || Gamepads.AreUsed || !InputManager.UseNonMobileInput());
}
