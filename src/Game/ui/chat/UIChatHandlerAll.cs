/*
 * Adds lines about earned experience, gold, items and currencies to the chat list it inherits.
 * Each reward event has a handler that hands its switch, its format and its values to Tell, which
 * makes a system message of them. That message goes straight to the inherited AddMessage and not
 * through the chat event, so UIChatHistory doesn't record it and a new panel begins without it.
 */
namespace Torvane;

/// <summary>Besides, it tells what the player has earned.</summary>
public partial class UIChatHandlerAll : UIChatHandler
{
    public UILocaleKeySetting formatKeyRewardExp = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_EXP);
    public UILocaleKeySetting formatKeyRewardGold = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_GOLD);
    public UILocaleKeySetting formatKeyRewardItem = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_ITEM);
    public UILocaleKeySetting formatKeyRewardCurrency = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_CURRENCY);
    /// <summary>
    /// These four are off unless they are set, and an event whose switch is off leaves no line.
    /// </summary>
    public bool showRewardExp;
    public bool showRewardGold;
    public bool showRewardItem;
    public bool showRewardCurrency;

    protected override void OnCreated()
    {
        base.OnCreated();
        ClientGenericActions.onNotifyRewardExp += OnNotifyRewardExp;
        ClientGenericActions.onNotifyRewardGold += OnNotifyRewardGold;
        ClientGenericActions.onNotifyRewardItem += OnNotifyRewardItem;
        ClientGenericActions.onNotifyRewardCurrency += OnNotifyRewardCurrency;
    }

    protected override void OnDestroyed()
    {
        // Each subscription made in OnCreated has its counterpart here; one left out would keep
        // the destroyed panel reachable from the static event.
        base.OnDestroyed();
        ClientGenericActions.onNotifyRewardExp -= OnNotifyRewardExp;
        ClientGenericActions.onNotifyRewardGold -= OnNotifyRewardGold;
        ClientGenericActions.onNotifyRewardItem -= OnNotifyRewardItem;
        ClientGenericActions.onNotifyRewardCurrency -= OnNotifyRewardCurrency;
    }

    private void OnNotifyRewardExp(RewardGivenType givenType, int exp) => Tell(showRewardExp, formatKeyRewardExp, exp);

    private void OnNotifyRewardGold(RewardGivenType givenType, int gold) => Tell(showRewardGold, formatKeyRewardGold, gold);

    private void OnNotifyRewardItem(RewardGivenType givenType, int dataId, int amount)
    {
        // The event brings only an id. If the game data doesn't know it there is no title to show,
        // and nothing is told.
        if (GameInstance.Items.TryGetValue(dataId, out var item))
            Tell(showRewardItem, formatKeyRewardItem, item.Title, amount);
    }

    private void OnNotifyRewardCurrency(RewardGivenType givenType, int dataId, int amount)
    {
        if (GameInstance.Currencies.TryGetValue(dataId, out var currency))
            Tell(showRewardCurrency, formatKeyRewardCurrency, currency.Title, amount);
    }

    private void Tell(bool isWanted, in UILocaleKeySetting format, params ReadOnlySpan<object?> values)
    {
        // Reward lines count towards chatEntrySize like others, so many of them push older talk
        // out of the common list.
        if (isWanted)
            AddMessage(new() { channel = ChatChannel.System, message = TextFormat.Format(format.ToFormat(), values), sendByServer = true });
    }
}
