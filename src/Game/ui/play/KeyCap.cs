using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names the key that does something, also after the player has chosen another.</summary>
public sealed class KeyCap : Component
{
    // Without one the text stays as it was written.
    [Authored] private string buttonName = "";
    [Authored] private Label text = null!;

    /// <summary>Also while the character can't be controlled.</summary>
    public bool WasPressed => buttonName.Length > 0 && InputManager.IsKeyFromSettingActivated(buttonName, InputManager.GetKeyUp);

    protected override void OnEnabled()
    {
        if (buttonName.Length > 0 && InputSettingManager.Singleton is { } input)
            text.Text = KeyRow.NameOf(input.GetKeySetting(buttonName, 0));
    }
}
