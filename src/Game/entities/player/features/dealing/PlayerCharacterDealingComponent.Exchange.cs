/*
 * Hands over both offers on the server and ends a trade. ServerConfirmDealing first has
 * CanHandOver pass for both sides, then calls ExchangeDealingItemsAndGold once per side, each call
 * moving one offer in one direction, and at last StopDealing, which wipes the offers. That order
 * matters: the exchange and the log read the offers that StopDealing clears.
 */
using Engine.Storage;

namespace Torvane;

// How things change hands, and how a trade ends. On the server.
public partial class PlayerCharacterDealingComponent
{
    /// <summary>Who has only asked this player may trade with somebody else by now.</summary>
    public void StopDealing()
    {
        // A trade links both players to each other, a request links just the one asked, so the
        // partner is reset if he points back.
        if (Partner is { } partner && partner.DealingCharacter == Entity)
        {
            partner.ClearDealingData();
            partner.DealingCharacter = null;
        }
        ClearDealingData();
        DealingCharacter = null;
    }

    public void ClearDealingData()
    {
        DealingState = DealingState.None;
        DealingGold = 0;
        _dealingItems.Clear();
    }

    /// <summary>Whether the partner has no room for what this player offers.</summary>
    public bool ExchangingDealingItemsWillOverwhelming() =>
        DealingCharacter is not { } partner || partner.IncreasingItemsWillOverwhelming(_dealingItems);

    /// <summary>Gives this player's offer to the partner.</summary>
    public void ExchangeDealingItemsAndGold()
    {
        if (DealingCharacter is not { } partner)
            return;
        // A working copy, since matched offers are struck off while the full list is still needed
        // for the log.
        var offers = new List<CharacterItem>(_dealingItems);
        // Runs backwards so that an entry taken out can't shift those still to be visited.
        for (var i = Entity.NonEquipItems.Count - 1; i >= 0; i--)
        {
            var entry = Entity.NonEquipItems[i];
            var offer = offers.FindLast(offer => offer.id == entry.id && offer.amount <= entry.amount);
            if (offer is null)
                continue;
            offers.Remove(offer);
            var given = entry.Clone();
            given.amount = offer.amount;
            // If the partner can't take it, the item stays with the giver, as it is taken out
            // further down.
            if (!partner.IncreaseItems(given))
                continue;
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(
                partner.ConnectionId, RewardGivenType.Dealing, given.dataId, given.amount);
            Entity.TakeOutItemsByIndex(i, given.amount, false);
        }
        Entity.FillEmptySlots();
        partner.FillEmptySlots();
        Entity.Gold -= DealingGold;
        partner.Gold = partner.Gold.Increase(DealingGold);
        GameInstance.ServerGameMessageHandlers?.NotifyRewardGold(partner.ConnectionId, RewardGivenType.Dealing, DealingGold);
        Write(partner);
    }

    /// <summary>
    /// Everything is there as it was offered, and the partner can take all of it: nothing of a trade may stay behind. Both
    /// are told what is in the way.
    /// </summary>
    private bool CanHandOver(PlayerCharacterDealingComponent partner)
    {
        foreach (var offer in _dealingItems)
        {
            var index = Entity.IndexOfNonEquipItem(offer.id);
            var message = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
            // CanChangeHands overwrites the message. If it passes and a later test fails, say 5
            // offered but 3 left, the message may be NONE and is replaced below, so that the
            // refusal isn't silent.
            if (index >= 0
                && Entity.NonEquipItems[index] is var entry
                && entry.CanChangeHands(out message)
                && entry.IsSameAs(offer)
                && entry.amount >= offer.amount)
                continue;
            return Refuse(message == UITextKeys.NONE ? UITextKeys.UI_ERROR_INVALID_ITEM_DATA : message, partner, UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
        }
        if (Entity.Gold < DealingGold)
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD, partner, UITextKeys.UI_ERROR_INVALID_DEALING_STATE);
        // Both tests look at the partner before his own offer leaves him. The sum is taken as long
        // because int would wrap: 2,147,483,000 + 1,000 exceeds int.MaxValue, 2,147,483,647.
        if (ExchangingDealingItemsWillOverwhelming() || (long)partner.Entity.Gold + DealingGold > int.MaxValue)
            return Refuse(UITextKeys.UI_ERROR_ANOTHER_CHARACTER_WILL_OVERWHELMING, partner, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        return true;
    }

    private bool Refuse(UITextKeys message, PlayerCharacterDealingComponent partner, UITextKeys partnerMessage)
    {
        Tell(message);
        partner.Tell(partnerMessage);
        return false;
    }

    private void Write(BasePlayerCharacterEntity partner)
    {
        // Without a log client the trade goes through unrecorded.
        if (PlayerLog.Current is not { } client)
            return;
        // The receiver is logged as the main character, so a full trade gives two entries, one per
        // direction.
        var entry = new LogDeal
        {
            CharId = partner.Id,
            CharName = partner.CharacterName,
            OtherCharId = Entity.Id,
            OtherCharName = Entity.CharacterName,
            Gold = DealingGold,
            Items = Json.ToJson(_dealingItems),
            Map = partner.CurrentMapName,
            Location = partner.GetLocationString(),
        };
        client.LogAsync(LogApiPath.Deal, ConnectionId, entry).Forget();
    }
}
