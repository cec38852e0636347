namespace Torvane;

public partial interface IUsableItem : IItem, ICustomAimController
{
    /// <summary>Seconds until an item of this kind can be used again.</summary>
    float UseItemCooldown { get; }

    void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem);
}
