/*
 * Decides on the server about each trade request. A question is stored as DealingCharacter on the
 * player who is asked; accepting turns it into a link both ways and moves both states to Dealing.
 * Then items and gold are offered, each side goes to LockDealing and on to ConfirmDealing, and the
 * second confirmation exchanges the offers. Assigning DealingState, DealingGold or DealingItems
 * also sends the news to the owner and a linked partner, so changes go through the setters rather
 * than the fields.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>
/// What comes of the requests. Nothing in them is trusted. Both players lock what they see, then both confirm it; whoever
/// changes his offer opens both locks again, so nobody confirms what he hasn't seen.
/// </summary>
public partial class PlayerCharacterDealingComponent
{
    // They may take a few steps while they trade.
    private const float Leash = 6;

    protected virtual void ServerSendDealingRequest(uint objectId)
    {
        // Two who ask each other have agreed.
        if (DealingCharacter?.ObjectId == objectId)
            ServerAcceptDealingRequest();
        else
            Tell(AskToTrade(objectId));
    }

    protected virtual void ServerAcceptDealingRequest()
    {
        // It began while the answer was on its way.
        if (DealingState != DealingState.None)
            return;
        // Null also when the question has run out, because the DealingCharacter getter forgets it
        // after the time to answer.
        if (Partner is not { } partner)
        {
            Tell(UITextKeys.UI_ERROR_CANNOT_ACCEPT_DEALING_REQUEST);
            return;
        }
        // The question is used up whatever the outcome; after a failed answer a new one is needed.
        // The partner was read before, since he comes from this link.
        DealingCharacter = null;
        partner.Entity.CallOwnerIsAnswered(QuestionKind.Trade, Entity.CharacterName);
        var message = !CanTrade() ? UITextKeys.UI_ERROR_NOT_ALLOWED
            : !partner.CanTrade() ? UITextKeys.UI_ERROR_CHARACTER_IS_DEALING
            : !IsNear(partner) ? UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR
            : UITextKeys.NONE;
        if (message != UITextKeys.NONE)
        {
            Tell(message);
            partner.Tell(UITextKeys.UI_ERROR_CANNOT_ACCEPT_DEALING_REQUEST);
            return;
        }
        (DealingCharacter, partner.DealingCharacter) = (partner.Entity, Entity);
        // Their windows open at the second, and ask for the first.
        partner.DealingState = DealingState = DealingState.Dealing;
        partner.CallOwnerAcceptedDealingRequest(ObjectId);
        CallOwnerAcceptedDealingRequest(partner.ObjectId);
    }

    protected virtual void ServerDeclineDealingRequest()
    {
        // During a trade DealingCharacter is the partner himself, so a late decline must not reach
        // the line that clears it.
        if (DealingState != DealingState.None || Partner is not { } partner)
            return;
        DealingCharacter = null;
        partner.Entity.CallOwnerIsAnswered(QuestionKind.Trade, Entity.CharacterName);
        partner.Tell(UITextKeys.UI_ERROR_DEALING_REQUEST_DECLINED);
    }

    protected virtual void ServerSetDealingItem(string id, int amount)
    {
        if (!TryGetTrade(out var partner))
            return;
        var offered = DealingItems.FindIndex(item => item.id == id);
        var index = Entity.IndexOfNonEquipItem(id);
        var message = UITextKeys.NONE;
        // An amount of 0 passes even if the item has left the bag, so an offer of it can still be
        // taken back.
        if (amount < 0 || index < 0 && amount > 0)
            message = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        else if (amount > 0 && Entity.NonEquipItems[index].CanChangeHands(out message) && Entity.NonEquipItems[index].amount < amount)
            message = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        // Taking back what isn't offered ends here with NONE, so nothing is said and the locks
        // stay.
        if (message != UITextKeys.NONE || amount == 0 && offered < 0)
        {
            Tell(message);
            return;
        }
        if (offered >= 0)
            DealingItems.RemoveAt(offered);
        if (amount > 0)
        {
            var offer = Entity.NonEquipItems[index].Clone();
            offer.amount = amount;
            // A changed offer keeps its place in the list, a new one goes to the end.
            DealingItems.Insert(offered < 0 ? DealingItems.Count : offered, offer);
        }
        // The list was changed in place, which sends nothing; assigning it to itself runs the
        // setter that tells both players.
        DealingItems = DealingItems;
        OpenLocks(partner);
    }

    protected virtual void ServerSetDealingGold(int gold)
    {
        if (!TryGetTrade(out var partner))
            return;
        // Gold is checked against what the player has but not set aside, so CanHandOver checks it
        // again at the end.
        if (gold < 0 || gold > Entity.Gold)
        {
            Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
            return;
        }
        DealingGold = gold;
        OpenLocks(partner);
    }

    /// <summary>
    /// The first to lock may do so with both offers empty; the second needs something offered on
    /// either side.
    /// </summary>
    protected virtual void ServerLockDealing()
    {
        // Both locked with nothing on the table would be a trade of nothing.
        if (TryGetTrade(out var partner)
            && DealingState == DealingState.Dealing
            && (partner.DealingState == DealingState.Dealing || OffersSomething || partner.OffersSomething))
            DealingState = DealingState.LockDealing;
        else
            Tell(UITextKeys.UI_ERROR_INVALID_DEALING_STATE);
    }

    protected virtual void ServerConfirmDealing()
    {
        if (!TryGetTrade(out var partner) || DealingState != DealingState.LockDealing || partner.DealingState == DealingState.Dealing)
        {
            Tell(UITextKeys.UI_ERROR_INVALID_DEALING_STATE);
            return;
        }
        DealingState = DealingState.ConfirmDealing;
        // The first to confirm stops here; the second one's call carries out the trade.
        if (partner.DealingState != DealingState.ConfirmDealing)
            return;
        // Both directions are checked before anything moves, so a failure in the second can't
        // leave the first half done.
        if (!CanHandOver(partner) || !partner.CanHandOver(this))
        {
            OpenLocks(partner);
            return;
        }
        ExchangeDealingItemsAndGold();
        partner.ExchangeDealingItemsAndGold();
        StopDealing();
    }

    /// <summary>A window that closes after the trade cancels it once more.</summary>
    protected virtual void ServerCancelDealing()
    {
        if (DealingState != DealingState.None)
            StopDealing();
    }

    private UITextKeys AskToTrade(uint objectId)
    {
        if (DisableDealing)
            return UITextKeys.UI_ERROR_FEATURE_IS_DISABLED;
        if (!CanTrade())
            return UITextKeys.UI_ERROR_NOT_ALLOWED;
        if (!Entity.TryReach(objectId, out BasePlayerCharacterEntity? other) || other == Entity)
            return UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR;
        // If the other already holds this question, it isn't sent again and keeps its start time;
        // the asker is just shown the seconds that remain.
        if (other.Dealing.DealingCharacter != Entity)
        {
            if (other.Dueling.IsDueling)
                return UITextKeys.UI_ERROR_CHARACTER_IS_DUELING;
            if (other.Dealing.DealingCharacter is not null || !other.Dealing.CanTrade())
                return UITextKeys.UI_ERROR_CHARACTER_IS_DEALING;
            // Only who was asked remembers it, so nobody can accept for another.
            other.Dealing.DealingCharacter = Entity;
            other.Dealing.CallOwnerReceiveDealingRequest(ObjectId);
        }
        Entity.CallOwnerHasAsked(QuestionKind.Trade, other.CharacterName, other.Dealing.SecondsToAnswer);
        return UITextKeys.NONE;
    }

    private bool OffersSomething => _dealingItems.Count > 0 || DealingGold > 0;

    // Whoever trades can't strike, nor step aside. Who fells a tree may be asked: his blow ends by itself.
    private bool CanTrade() =>
        !DisableDealing && DealingState == DealingState.None && !Entity.Dueling.IsDueling && !Entity.IsWarping && !Entity.IsUpdatingItems;

    private bool IsNear(PlayerCharacterDealingComponent partner, float leastReach = 0) =>
        Entity.TryReach(partner.ObjectId, out BasePlayerCharacterEntity? _, leastReach);

    /// <summary>
    /// EntityUpdate asks this while a trade runs and stops the trade on false. It passes Leash as
    /// the least reach, where accepting uses 0.
    /// </summary>
    private bool IsStillWithPartner() => !Entity.IsWarping && Partner is { Entity.IsWarping: false } partner && IsNear(partner, Leash);

    private bool TryGetTrade([NotNullWhen(true)] out PlayerCharacterDealingComponent? partner)
    {
        // With state None the partner may be someone who has merely asked, so he isn't handed out
        // as a trade partner.
        partner = DealingState == DealingState.None ? null : Partner;
        return partner is not null;
    }

    private void OpenLocks(PlayerCharacterDealingComponent partner)
    {
        // Compared first, because the setter sends calls even when the value is unchanged.
        if (DealingState != DealingState.Dealing)
            DealingState = DealingState.Dealing;
        if (partner.DealingState != DealingState.Dealing)
            partner.DealingState = DealingState.Dealing;
    }

    private void Tell(UITextKeys message)
    {
        if (message != UITextKeys.NONE)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }
}
