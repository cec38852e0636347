using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Only seen by whoever holds a gamepad.</summary>
public sealed class ForPads : Component
{
    [Authored] private GameObject shown = null!;

    protected override void OnFrame() => shown.SetActive(Gamepads.AreUsed);
}
