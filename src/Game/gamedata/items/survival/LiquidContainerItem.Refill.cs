/*
 * Swaps one empty container in a player's inventory for its filled counterpart. The filled item is
 * looked up by container and liquid, then the trade is built on an ItemExchange and applied last.
 */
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
        // The cast to uint turns a negative index into a huge number, so one comparison rejects
        // both ends of the range.
        if (!playerCharacter.Exists() || !TryGetItem(liquidType, out var filled) || (uint)index >= (uint)playerCharacter.NonEquipItems.Count)
            return false;
        var empty = playerCharacter.NonEquipItems[index];
        var exchange = new ItemExchange(playerCharacter);
        if (!exchange.Take(entry => entry == empty, 1, ItemReach.Carried))
            return false;
        exchange.Give(CharacterItem.Create(filled.DataId, 1, ContainUnit));
        // Room is checked once both sides of the trade are entered, and before Apply.
        if (!exchange.HasRoom())
            return false;
        exchange.Apply();
        return true;
    }
}
