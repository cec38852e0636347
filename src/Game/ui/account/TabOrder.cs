using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Tab leads through the fields of a form, from the first one on. Enter sends it.</summary>
public sealed class TabOrder : Component
{
    [Authored] private GameObject[] fields = [];
    [Authored] private Button send = null!;

    private bool isNew;

    // The fields wake up after this.
    protected override void OnEnabled() => isNew = true;

    protected override void OnFrame()
    {
        if (isNew)
            Focus.Set(fields[0]);
        isNew = false;
        if ((Keyboard.WentUp(Key.Enter) || Keyboard.WentUp(Key.NumpadEnter)) && Array.IndexOf(fields, Focus.Current) >= 0)
            send.Press();
        // Not once it comes up: a fast hand has typed the next letter by then.
        if (!Keyboard.WentDown(Key.Tab))
            return;
        var step = Keyboard.IsHeld(Key.LeftShift) ? fields.Length - 1 : 1;
        Focus.Set(fields[(Array.IndexOf(fields, Focus.Current) + step) % fields.Length]);
    }
}
