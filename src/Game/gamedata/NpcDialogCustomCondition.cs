namespace Torvane;

/// <summary>What a dialog may ask besides its built-in conditions.</summary>
public partial class NpcDialogCustomCondition : Component, INpcConditionTarget
{
    public bool CharacterHasItem(string characterId) => true;
}
