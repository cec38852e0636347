/*
 * Turns game messages, chat and rewards into lines of text that fade out. While enabled it listens
 * to ClientGenericActions; each handler makes a text and a colour and passes them to Add. The
 * plates stay where they are and the texts move up through them, with lines and ends running
 * parallel to plates. OnFrame works out each plate's opacity from its end time.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What has just happened, a line each. The newest stands at the bottom; old ones fade.</summary>
public sealed class MessageList : Component
{
    private const float Seconds = 7;

    /// <summary>The same complaint isn't repeated while it can still be read.</summary>
    private const float RepeatSeconds = 3;

    /// <summary>From the oldest to the newest, each around its label.</summary>
    [Authored] private WidgetGroup[] plates = [];

    private Label[] lines = [];
    private double[] ends = [];
    private UITextKeys lastKey;
    private double lastKeyTime;

    public void Add(string text, Colour colour)
    {
        // Each line takes over the text, colour and end time of the one below, so A, B, C becomes
        // B, C, D and A is dropped.
        for (var i = 0; i + 1 < lines.Length; i++)
        {
            (lines[i].Text, lines[i].Colour) = (lines[i + 1].Text, lines[i + 1].Colour);
            ends[i] = ends[i + 1];
        }
        (lines[^1].Text, lines[^1].Colour) = (text, colour);
        // Needs at least one plate and a finished OnCreated, since an empty array has no last
        // element.
        ends[^1] = Time.UnscaledNow + Seconds;
    }

    protected override void OnCreated()
    {
        // End times start at 0, which is already past, so unused plates are invisible.
        ends = new double[plates.Length];
        lines = Array.ConvertAll(plates, plate => plate.GameObject.GetInChildren<Label>()!);
    }

    protected override void OnEnabled()
    {
        ClientGenericActions.onClientReceiveGameMessage += OnMessage;
        ClientGenericActions.onClientReceiveFormattedGameMessage += OnFormatted;
        ClientGenericActions.onClientReceiveChatMessage += OnChat;
        ClientGenericActions.onNotifyRewardExp += OnExp;
        ClientGenericActions.onNotifyRewardGold += OnGold;
        ClientGenericActions.onNotifyRewardItem += OnItem;
        ClientGenericActions.onNotifyRewardCurrency += OnCurrency;
    }

    /// <summary>
    /// The events are static: a handler left on them would go on adding lines while disabled, and
    /// add them twice once enabled again.
    /// </summary>
    protected override void OnDisabled()
    {
        ClientGenericActions.onClientReceiveGameMessage -= OnMessage;
        ClientGenericActions.onClientReceiveFormattedGameMessage -= OnFormatted;
        ClientGenericActions.onClientReceiveChatMessage -= OnChat;
        ClientGenericActions.onNotifyRewardExp -= OnExp;
        ClientGenericActions.onNotifyRewardGold -= OnGold;
        ClientGenericActions.onNotifyRewardItem -= OnItem;
        ClientGenericActions.onNotifyRewardCurrency -= OnCurrency;
    }

    protected override void OnFrame()
    {
        // Full for the first six seconds, then fading over the last one: with 0.4 seconds left the
        // opacity is 0.4.
        for (var i = 0; i < lines.Length; i++)
            plates[i].Opacity = (float)Math.Clamp(ends[i] - Time.UnscaledNow, 0, 1);
    }

    private void OnMessage(UITextKeys key)
    {
        // Only the latest key is compared, so A, B, A shows all three. A swallowed repeat doesn't
        // renew the time, so a lasting complaint comes back every three seconds.
        if (key == lastKey && Time.UnscaledNow - lastKeyTime < RepeatSeconds)
            return;
        (lastKey, lastKeyTime) = (key, Time.UnscaledNow);
        var name = key.ToString();
        Add(LanguageManager.GetText(name), name.StartsWith("UI_ERROR", StringComparison.Ordinal) ? Theme.Bad : Theme.Ink);
    }

    private void OnFormatted(UIFormatKeys format, string[] args)
    {
        // UI_CUSTOM messages get no line here.
        if (format != UIFormatKeys.UI_CUSTOM)
            Add(TextFormat.Format(LanguageManager.GetText(format.ToString()), args), Theme.Ink);
    }

    /// <summary>
    /// Names and texts from players go through Markup.Neutralize; a message from the server is
    /// passed on as it is.
    /// </summary>
    private void OnChat(ChatMessage message) =>
        Add(message.sendByServer ? message.message : $"{Markup.Neutralize(message.senderName)}: {Markup.Neutralize(message.message)}", Theme.Ink);

    private void OnExp(RewardGivenType type, int exp) => Reward(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_EXP, exp);

    private void OnGold(RewardGivenType type, int gold) => Reward(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_GOLD, gold);

    private void OnItem(RewardGivenType type, int dataId, int amount)
    {
        // An id that isn't among the known items gives no line.
        if (GameInstance.Items.TryGetValue(dataId, out var item))
            Reward(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_ITEM, item.Title, amount);
    }

    private void OnCurrency(RewardGivenType type, int dataId, int amount)
    {
        if (GameInstance.Currencies.TryGetValue(dataId, out var currency))
            Reward(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_CURRENCY, currency.Title, amount);
    }

    /// <summary>
    /// The format's enum name is also the key of its translated text.
    /// </summary>
    private void Reward(UIFormatKeys format, params object[] args) =>
        Add(TextFormat.Format(LanguageManager.GetText(format.ToString()), args), Theme.Accent);
}
