using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial class LiquidContainerItem
{
    public bool TryGetItem(LiquidType liquidType, [NotNullWhen(true)] out BaseItem? item)
    {
        item = GameInstance.Singleton.FindLiquidWithContainerItem(this, liquidType);
        return item is not null;
    }

    public bool TryRefill(BasePlayerCharacterEntity? playerCharacter, int index, LiquidType liquidType)
    {
        if (!playerCharacter.Exists() || !TryGetItem(liquidType, out var filled) || !playerCharacter.DecreaseItemsByIndex(index, 1, false))
            return false;
        playerCharacter.IncreaseItems(CharacterItem.Create(filled.DataId, 1, ContainUnit));
        playerCharacter.FillEmptySlots();
        return true;
    }
}
