using Brevant;
using Engine.Widgets;

namespace Torvane;

// What the player offers in a trade. It's marked in the bag, and a click on it does nothing, until it's out of the offer again.
// What lies on a bench is marked, too.
public partial class UICharacterItem
{
    private bool isOffered;
    private bool wasInOffer;
    private bool isOnBench;

    private static bool IsTrading => TradePopup.Instance is not null;

    /// <summary>Offers it in the trade that goes on.</summary>
    public void OnClickSetDealingItem()
    {
        if (IsInOwnBag)
            AskAmount(UITextKeys.UI_OFFER_ITEM, UITextKeys.UI_OFFER_ITEM_DESCRIPTION, Offer, static () => IsTrading);
    }

    private void Offer(int index, int amount)
    {
        if (Player is not { } player)
            return;
        MarkOffered(true);
        player.Dealing.CallServerSetDealingItem(player.NonEquipItems[index].id, amount);
    }

    // The server may have refused it, or taken it out because the trade has ended.
    private void FollowOffer()
    {
        var isInOffer = IndexOfData >= 0 && InventoryType == InventoryType.NonEquipItems && IsTrading && IsInOffer(CharacterItem.id);
        if (isInOffer || wasInOffer || isOffered && !IsTrading)
            MarkOffered(isInOffer);
        wasInOffer = isInOffer;
        var wasOnBench = isOnBench;
        isOnBench = IndexOfData >= 0 && !CharacterItem.IsEmptySlot() && UIBaseOwningCharacterItem.IsWorkedOn(CharacterItem);
        if ((isOnBench || wasOnBench) && objectSelected.Exists())
            objectSelected.SetActive(isOnBench || isOffered || IsSelected);
    }

    private void MarkOffered(bool isOffered)
    {
        this.isOffered = isOffered;
        buttonClick?.AllowIf(!isOffered, "TEXT_OFFERED_ALREADY", Reason.Hint);
        if (objectSelected.Exists())
            objectSelected.SetActive(isOffered || IsSelected);
    }

    private static bool IsInOffer(string id)
    {
        if (Player is not { } player)
            return false;
        foreach (var offer in player.Dealing.DealingItems)
        {
            if (offer.id == id)
                return true;
        }
        return false;
    }
}
