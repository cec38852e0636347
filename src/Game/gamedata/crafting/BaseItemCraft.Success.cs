namespace Torvane;

// What follows a successful craft.
public abstract partial class BaseItemCraft
{
    public virtual void OnCraftSuccess(IPlayerCharacterData character, BaseItem craftedItem, int craftAmount, float multiply)
    {
        var entity = character as BasePlayerCharacterEntity;
        if (entity.Exists())
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(
                entity.ConnectionId,
                RewardGivenType.Crafting,
                craftedItem.DataId,
                craftAmount
            );
        if (announceWhenCraftSuccess)
            CraftNews.Announce(ServerSentences.IsCrafted, character, craftedItem);
        if (earnCurrencyPoint < 1 || !entity.Exists())
            return;
        entity.OnCraftDone(craftedItem, craftAmount, earnCurrency);
        var points = entity.LearningRate > 1 ? Numbers.CeilToInt(entity.LearningRate * earnCurrencyPoint) : earnCurrencyPoint;
        var currency = GameInstance.Currencies.Values.FirstOrDefault(currency => currency.Id == earnCurrency);
        if (currency.Exists())
            entity.RewardCurrency(currency, points, multiply, RewardGivenType.Crafting, 1, entity.Level);
    }

    public virtual void DatabaseLog(
        IPlayerCharacterData character,
        BaseItem craftedItemData,
        CharacterItem craftedItem,
        List<string> craftingRequirements,
        int craftingAmount,
        int requireGold
    )
    {
        if (craftedItemData.IsLog)
            LogCrafting.Write(
                character,
                LogKind.Crafting,
                craftedItem,
                craftedItemData,
                craftingRequirements,
                craftingAmount,
                requireGold
            );
    }
}
