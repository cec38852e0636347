namespace Torvane;

public partial interface IUsableItem : IItem, ICustomAimController
{
    /// <summary>Seconds until an item of this kind can be used again.</summary>
    float UseItemCooldown { get; }

    /// <summary>False if nothing happened; then it isn't counted as a use.</summary>
    bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem);
}
