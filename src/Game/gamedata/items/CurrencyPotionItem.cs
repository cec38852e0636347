/*
 * Takes one item, then applies its buff and rewards a fixed amount of one currency; if nothing
 * could be taken, neither is given.
 */
namespace Torvane;

public partial class CurrencyPotionItem : BuffGivingItem
{
    public Currency? currency;
    public int amount;

    public int Amount => amount;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryTakeOne(characterEntity, itemIndex, characterItem))
            return false;
        GiveBuff(characterEntity, characterItem);
        characterEntity.RewardCurrencies([new CurrencyAmount { currency = currency, amount = amount }], 1, RewardGivenType.None, 1, 1);
        return true;
    }
}
