using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names the key on which a skill or a thing lies, for whoever looks for one for another.</summary>
public sealed class OwnKey : Component
{
    [Authored] private KeyCap cap = null!;

    private string? shown;

    /// <param name="usual">Of what has a key in any case.</param>
    public static void Show(KeyCap cap, string? id, string usual = "")
    {
        var (button, key) = (usual, "");
        foreach (var hotkey in GameInstance.PlayingCharacterEntity?.Hotkeys ?? [])
        {
            if (hotkey.type != HotkeyType.None && hotkey.relateId == id)
                (button, key) = ($"Hotkey{hotkey.hotkeyId}", hotkey.hotkeyId);
        }
        cap.Show(button, key);
    }

    protected override void OnEnabled() => shown = null;

    protected override void OnFrame()
    {
        var id = Get<UICharacterSkill>()?.Skill?.Id ?? Get<UICharacterItem>()?.Item?.Id;
        if (shown == id)
            return;
        shown = id;
        Show(cap, id);
    }
}
