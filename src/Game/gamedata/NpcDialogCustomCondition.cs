namespace Torvane;

/// <summary>What a dialog may ask besides its built-in conditions.</summary>
public partial class NpcDialogCustomCondition : Component
{
    public bool CharacterHasItem(string characterId) => true;
}
