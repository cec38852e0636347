using Engine.Devices;
using Torvane;

namespace Brevant;

/// <summary>Whoever holds a gamepad clicks nothing, so he reads other words.</summary>
public sealed class PadWords : Component
{
    [Authored] private LocalizedTextUI text = null!;
    [Authored] private string key = "";

    private string usual = "";

    protected override void OnCreated() => usual = text.key;

    protected override void OnFrame()
    {
        var wanted = Gamepads.AreUsed ? key : usual;
        if (text.key == wanted)
            return;
        text.key = wanted;
        text.SetLocalizedText();
    }
}
