using Engine.Widgets;

namespace Torvane;

// Whoever has locked his offer has agreed to what the other gave then. If that becomes something else, it is marked until he locks again.
public partial class UIDealing
{
    private readonly List<CharacterItem> agreedItems = [];
    private int? agreedGold;
    private bool isReopened;
    private Change lastChange;

    private enum Change
    {
        None, // the player has only taken back that he agrees
        Own,
        Others,
        OthersDoubt, // he has only taken back that he agrees
    }

    // The locks open right after it.
    private void NoteOwnItems(DealingCharacterItems items) => lastChange = Change.Own;

    private void NoteOthersItems(DealingCharacterItems items) => lastChange = Change.Others;

    private void NoteOwnGold(int gold) => lastChange = gold == DealingGold ? Change.None : Change.Own;

    private void NoteOthersGold(int gold) => lastChange = gold == AnotherDealingGold ? Change.OthersDoubt : Change.Others;

    private void Remember()
    {
        isReopened = false;
        agreedItems.Clear();
        if (Data.Exists())
            agreedItems.AddRange(Data.Dealing.DealingItems.Select(item => item.Clone()));
        agreedGold = AnotherDealingGold;
        ShowOther();
    }

    private void MarkChanges()
    {
        isReopened = true;
        ShowOther();
    }

    // Nothing is marked then, and the window would look as if he had never locked.
    private void TellOfDoubt() =>
        ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TRADE_DOUBT"), Markup.Neutralize(Data?.Title ?? "")));

    private void Forget()
    {
        (isReopened, agreedGold) = (false, null);
        agreedItems.Clear();
    }

    private void ShowOther()
    {
        UpdateAnotherDealingGold(AnotherDealingGold);
        if (Data.Exists())
            UpdateAnotherDealingItems(Data.Dealing.DealingItems);
    }

    /// <summary>With what he has taken back.</summary>
    private IEnumerable<CharacterItem> WithTakenBack(DealingCharacterItems items) =>
        isReopened ? items.Concat(agreedItems.Where(agreed => !items.Exists(item => item.id == agreed.id))) : items;

    private void Mark(UICharacterItem entry, DealingCharacterItems items)
    {
        var item = entry.CharacterItem;
        entry.Get<TradeMark>()?.Show(
            isNew: isReopened && !agreedItems.Exists(agreed => agreed.id == item.id && agreed.amount == item.amount),
            isTakenBack: isReopened && !items.Exists(offered => offered.id == item.id));
    }
}
