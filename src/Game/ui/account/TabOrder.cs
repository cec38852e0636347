using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Tab leads through the fields of a form, from the first empty one on. Enter sends it, or leads on where that is left to a button.</summary>
// Before the game's own keys.
[HookOrder(Frame = -20)]
public sealed class TabOrder : Component
{
    [Authored] private GameObject[] fields = [];
    [Authored] private Button? send;

    private bool isNew;

    // The fields wake up after this.
    protected override void OnEnabled() => isNew = true;

    protected override void OnFrame()
    {
        if (isNew)
            Focus.Set(Array.Find(fields, item => item.Get<InputField>() is { Text.Length: 0 }) ?? fields[0]);
        isNew = false;
        // Not once it comes up: a fast hand has typed the next letter by then.
        var isTab = Keyboard.WentDown(Key.Tab);
        if (isTab)
            Keyboard.Take(Key.Tab);
        foreach (var item in fields)
        {
            if (item.Get<InputField>() is not { } field)
                continue;
            if (field.WasEnterLetGo)
                send?.Press();
            isTab |= send is null && field.WasEntered;
        }
        if (!isTab)
            return;
        var step = Keyboard.IsHeld(Key.LeftShift) ? fields.Length - 1 : 1;
        Focus.Set(fields[(Array.IndexOf(fields, Focus.Current) + step) % fields.Length]);
    }
}
