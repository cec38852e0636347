namespace Torvane;

/// <summary>A quest of a character.</summary>
public partial class UICharacterQuest : UIDataForCharacter<CharacterQuest>
{
    protected override void UpdateData() { }
}
