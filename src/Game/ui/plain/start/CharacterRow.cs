using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A line for a saved character, or for a class that a new one can have.</summary>
public sealed class CharacterRow : Component
{
    [Authored] private Toggle toggle = null!;
    [Authored] private Image icon = null!;
    [Authored] private Label title = null!;
    [Authored] private Label detail = null!;

    public PlayerCharacterData Character { get; private set; } = null!;

    public Toggle Toggle => toggle;

    public void Show(PlayerCharacterData character, string shownTitle, string shownDetail)
    {
        Character = character;
        title.Text = shownTitle;
        detail.Text = shownDetail;
        icon.Sprite = GameInstance.PlayerCharacters.GetValueOrDefault(character.DataId)?.Icon;
    }
}
