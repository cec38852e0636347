using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Asks what shall lie on the key that the player has chosen, by its name if it has one.</summary>
public sealed class KeyQuestion : Component
{
    [Authored] private UICharacterHotkeyAssigner assigner = null!;
    [Authored] private Label text = null!;

    protected override void OnEnabled()
    {
        var key = assigner.uiCharacterHotkey?.GameObject.GetInChildren<KeyCap>()?.Key ?? "";
        text.Text = TextFormat.Format(LocalizeManager.Instance.GetText(key.Length > 0 ? "TEXT_CHOOSE_FOR_KEY" : "TEXT_CHOOSE_FOR_PLACE"), key);
    }
}
