/*
 * Turns the messages and rewards raised on ClientGenericActions into lines of text that appear one
 * by one. The handlers copy a template into messageContainer through AddMessage, switched off and
 * last, and fill it in; OnFrame later switches on the first waiting line that may be seen, once
 * the countdown and the waiting rules allow it. The container is thus the queue itself, and the
 * order of its children is that of telling. FindLine compares whole texts to avoid repeats and to
 * take a line back, while gains lets rewards of one thing grow in a single line.
 */
using System.Globalization;
using Brevant;
using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Says shortly what has just happened: refusals, confirmations, rewards. The lines wait in the container and appear one
/// after the other.
/// </summary>
public partial class UIGameMessageHandler : Component
{
    public UILocaleKeySetting formatKeyRewardExp = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_EXP);
    public UILocaleKeySetting formatKeyRewardGold = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_GOLD);
    public UILocaleKeySetting formatKeyRewardItem = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_ITEM);
    public UILocaleKeySetting formatKeyRewardCurrency = new(UIFormatKeys.UI_FORMAT_NOTIFY_REWARD_CURRENCY);
    public bool useMessagePrefabIfPrefabMissing;
    public TextWrapper? messagePrefab;

    /// <summary>For what stays until it is taken back.</summary>
    public TextWrapper? warningPrefab;

    /// <summary>For what only tells.</summary>
    public TextWrapper? notePrefab;

    public TextWrapper? rewardExpPrefab;
    public TextWrapper? rewardGoldPrefab;
    public TextWrapper? rewardItemPrefab;
    public TextWrapper? rewardCurrencyPrefab;
    public Colour errorMessageColor = new(1, 0, 0, 1);
    public Transform messageContainer = null!;

    /// <summary>Seconds, or longer if there is much to read; also how long the same complaint isn't repeated.</summary>
    public float visibleDuration;

    public float showDelay = 0.5f;

    /// <summary>Where there isn't room for more the next waits a moment, then the oldest goes.</summary>
    public int mostVisible = int.MaxValue;

    /// <summary>That moment, in seconds.</summary>
    public float leastDuration = 0.5f;

    /// <summary>One reads one thing after the other: nothing new appears while a line is there.</summary>
    public UIGameMessageHandler? readFirst;

    /// <summary>Nothing new appears in a fight or a talk.</summary>
    public bool waitsForPeace;

    /// <summary>Nothing new appears while the player has to do something at once.</summary>
    public bool waitsForKeys;

    /// <summary>A sentence isn't repeated below itself.</summary>
    public bool saysOnce;

    /// <summary>
    /// At this rate 100 letters keep a line for 6.5 seconds, unless visibleDuration is longer.
    /// </summary>
    private const float SecondsPerLetter = 0.065f;

    private UITextKeys _lastMessage;
    private double _lastMessagedTime;
    private float _showCountdown;
    /// <summary>
    /// Only the newest line with an insteadOf is remembered; an earlier one no longer holds its
    /// message back.
    /// </summary>
    private (TextWrapper Line, UITextKeys Message)? said;

    // Amounts of one thing add up for as long as its line is there.
    private readonly Dictionary<(TextWrapper Template, int DataId), (TextWrapper Line, int Amount)> gains = [];

    /// <summary>
    /// Lines that still wait don't count, so others are held back only by what can be seen.
    /// </summary>
    public bool IsTelling
    {
        get
        {
            foreach (var line in messageContainer.Children)
            {
                if (line.GameObject.ActiveSelf)
                    return true;
            }
            return false;
        }
    }

    /// <summary>The caller fills it in.</summary>
    /// <param name="insteadOf">What needn't be said while it's there.</param>
    public TextWrapper AddMessage(TextWrapper template, UITextKeys insteadOf = UITextKeys.NONE)
    {
        // Inactive, so that the caller can set the text before OnFrame switches the line on.
        var made = template.Copy(messageContainer.GameObject, active: false);
        made.Transform.SetLocalPose(made.Transform.LocalPosition, Quaternion.Identity, Vector3.One);
        made.Transform.SiblingIndex = int.MaxValue;
        if (insteadOf != UITextKeys.NONE)
            said = (made, insteadOf);
        return made;
    }

    protected override void OnCreated()
    {
        // Without this flag a reward that has no template isn't told, since AddGain then returns
        // null.
        if (!useMessagePrefabIfPrefabMissing)
            return;
        rewardExpPrefab ??= messagePrefab;
        rewardGoldPrefab ??= messagePrefab;
        rewardItemPrefab ??= messagePrefab;
        rewardCurrencyPrefab ??= messagePrefab;
    }

    protected override void OnEnabled()
    {
        // The events are static: each one added here has to be removed in OnDisabled, or they go
        // on calling a handler that is switched off.
        ClientGenericActions.onClientReceiveGameMessage += OnReceiveGameMessage;
        ClientGenericActions.onClientReceiveFormattedGameMessage += OnReceiveFormattedGameMessage;
        ClientGenericActions.onTakeBackGameMessage += OnTakeBackGameMessage;
        ClientGenericActions.onWarn += OnWarn;
        ClientGenericActions.onNote += OnNote;
        ClientGenericActions.onNotifyRewardExp += OnNotifyRewardExp;
        ClientGenericActions.onNotifyRewardGold += OnNotifyRewardGold;
        ClientGenericActions.onNotifyRewardItem += OnNotifyRewardItem;
        ClientGenericActions.onNotifyRewardCurrency += OnNotifyRewardCurrency;
    }

    protected override void OnDisabled()
    {
        ClientGenericActions.onClientReceiveGameMessage -= OnReceiveGameMessage;
        ClientGenericActions.onClientReceiveFormattedGameMessage -= OnReceiveFormattedGameMessage;
        ClientGenericActions.onTakeBackGameMessage -= OnTakeBackGameMessage;
        ClientGenericActions.onWarn -= OnWarn;
        ClientGenericActions.onNote -= OnNote;
        ClientGenericActions.onNotifyRewardExp -= OnNotifyRewardExp;
        ClientGenericActions.onNotifyRewardGold -= OnNotifyRewardGold;
        ClientGenericActions.onNotifyRewardItem -= OnNotifyRewardItem;
        ClientGenericActions.onNotifyRewardCurrency -= OnNotifyRewardCurrency;
    }

    protected override void OnFrame()
    {
        if (messageContainer.ChildCount == 0)
        {
            // With showDelay 0.5 and leastDuration 2, a wait of 1.7 seconds left over from a full
            // picture shrinks to 0.5.
            _showCountdown = Math.Min(_showCountdown, showDelay); // nobody reads anything that the next would push away
            return;
        }
        if (readFirst is { IsTelling: true } || waitsForPeace && Unasked.IsBusy || waitsForKeys && Prompt.IsAnyUrgent)
            return;
        // The rules above return before this, so the countdown stands still while they hold the
        // lines back.
        _showCountdown -= Time.UnscaledDelta;
        if (_showCountdown > 0)
            return;
        _showCountdown = showDelay;
        var visible = 0;
        foreach (var message in messageContainer.Children)
            visible += message.GameObject.ActiveSelf ? 1 : 0;
        foreach (var message in messageContainer.Children)
        {
            var lasting = message.GameObject.Get<LastingLine>();
            // A lasting line appears only when nothing else is visible. Until then it is passed
            // over, and ordinary lines behind it go first.
            if (message.GameObject.ActiveSelf || lasting is not null && (visible > 0 || !lasting.MayBeSeen))
                continue;
            // Makes room for one more: with 3 visible and mostVisible 3 one goes; if QuietNews has
            // just lowered it to 1, all 3 go. With the default the count is negative and none
            // goes.
            PutAway(visible - mostVisible + 1);
            message.GameObject.SetActive(true);
            if (lasting is null)
                message.GameObject.Destroy(MathF.Max(visibleDuration, (message.GameObject.Get<TextWrapper>()?.text.Length ?? 0) * SecondsPerLetter));
            // The picture is full now and the next line will push the oldest away, so it waits at
            // least leastDuration. After a lasting line showDelay is enough.
            if (visible + 1 >= mostVisible)
                _showCountdown = lasting is null ? Math.Max(showDelay, leastDuration) : showDelay;
            return;
        }
    }

    // The oldest first.
    private void PutAway(int count)
    {
        // Waiting lines are stepped over without lowering the count, and a count of zero or less
        // ends the loop at once.
        for (var i = 0; i < messageContainer.ChildCount && count > 0; i++)
        {
            var line = messageContainer.Children[i].GameObject;
            if (!line.ActiveSelf)
                continue;
            count--;
            if (line.Get<LastingLine>() is { } lasting)
                lasting.Hide();
            else
                line.Destroy();
        }
    }

    private void OnReceiveGameMessage(UITextKeys message)
    {
        // With a visibleDuration of 3 the same message is dropped 2 seconds after its line was
        // made but told again after 4, since a dropped one doesn't renew the time. Another message
        // in between also lets it through.
        if (!messagePrefab.Exists() || message == _lastMessage && Time.UnscaledNow - _lastMessagedTime < visibleDuration)
            return;
        if (said is { } other && other.Message == message && other.Line.Exists())
            return;
        (_lastMessage, _lastMessagedTime) = (message, Time.UnscaledNow);
        var made = AddMessage(messagePrefab);
        var key = message.ToString();
        if (key.StartsWith("UI_ERROR", StringComparison.OrdinalIgnoreCase))
        {
            made.color = errorMessageColor;
            // Counted from its arrival, not from when it appears, so a line held back for long
            // goes without having been seen.
            made.GameObject.Destroy(visibleDuration * 2); // later nobody knows what it answers
        }
        made.text = Refusals.Tell(message);
    }

    private void OnReceiveFormattedGameMessage(UIFormatKeys format, string[] args)
    {
        // UIGameMessageScroller listens to the same event and takes those UI_CUSTOM messages that
        // carry its tag.
        if (format == UIFormatKeys.UI_CUSTOM || !messagePrefab.Exists())
            return;
        var text = Write(format, args);
        if (!saysOnce || FindLine(text) is null)
            AddMessage(messagePrefab).text = text;
    }

    private void OnWarn(string text)
    {
        if (warningPrefab.Exists() && FindLine(text) is null)
            AddMessage(warningPrefab).text = text;
    }

    private void OnNote(string text)
    {
        if (notePrefab.Exists() && FindLine(text) is null)
            AddMessage(notePrefab).text = text;
    }

    /// <summary>
    /// Finds the line by writing its text again, so format and args must give the same words as
    /// when it was told. Of several equal lines only the first goes.
    /// </summary>
    private void OnTakeBackGameMessage(UIFormatKeys format, string[] args) => FindLine(Write(format, args))?.GameObject.Destroy();

    private TextWrapper? FindLine(string text) =>
        messageContainer.Children.Select(line => line.GameObject.Get<TextWrapper>()).FirstOrDefault(line => line?.text == text);

    /// <summary>
    /// "12.5" goes in as a decimal, while "12" has no point and "a.b" can't be parsed, so both stay
    /// words.
    /// </summary>
    private static string Write(UIFormatKeys format, string[] args)
    {
        // A host doesn't know how its players write numbers. Without a point it may be somebody's name, like 007.
        object[] values =
        [
            .. args.Select(word => word.Contains('.') && decimal.TryParse(word, NumberStyles.Number, CultureInfo.InvariantCulture, out var number) ? number : (object)word),
        ];
        return TextFormat.Format(LanguageManager.GetText(format.ToString()), values);
    }

    /// <summary>
    /// AddGain runs before Write reads exp, so the line gets the sum: after 5, another 3 writes 8.
    /// </summary>
    private void OnNotifyRewardExp(RewardGivenType givenType, int exp) => AddGain(rewardExpPrefab, 0, ref exp)?.Write(formatKeyRewardExp, exp);

    private void OnNotifyRewardGold(RewardGivenType givenType, int gold) => AddGain(rewardGoldPrefab, 0, ref gold)?.Write(formatKeyRewardGold, gold);

    private void OnNotifyRewardItem(RewardGivenType givenType, int dataId, int amount)
    {
        if (GameInstance.Items.TryGetValue(dataId, out var item))
            AddThing(dataId, item.Icon, rewardItemPrefab, formatKeyRewardItem, item.Title, amount);
    }

    private void OnNotifyRewardCurrency(RewardGivenType givenType, int dataId, int amount)
    {
        if (GameInstance.Currencies.TryGetValue(dataId, out var currency))
            AddThing(dataId, currency.Icon, rewardCurrencyPrefab, formatKeyRewardCurrency, currency.Title, amount);
    }

    private void AddThing(int dataId, Sprite? icon, TextWrapper? template, in UILocaleKeySetting format, string title, int amount)
    {
        var made = AddGain(template, dataId, ref amount);
        made?.Write(format, title, amount);
        if (icon is not null)
            made?.Get<LinePicture>()?.Show(icon);
    }

    /// <param name="amount">Becomes that of the whole line.</param>
    private TextWrapper? AddGain(TextWrapper? template, int dataId, ref int amount)
    {
        if (!template.Exists())
            return null;
        // A gain gets a fresh line even if there is one already; the old one then hands over its
        // amount and place and is destroyed.
        var made = AddMessage(template);
        if (gains.TryGetValue((template, dataId), out var before) && before.Line.Exists())
        {
            amount += before.Amount;
            // Otherwise a thing gained again and again would move to the end of the queue each
            // time.
            made.Transform.SiblingIndex = before.Line.Transform.SiblingIndex;
            if (before.Line.GameObject.ActiveSelf)
            {
                // The old line was in sight, so this one can't wait its turn. OnFrame passes over
                // active lines and would never set its end, hence the timer here, which starts the
                // time anew.
                made.GameObject.SetActive(true);
                made.GameObject.Destroy(visibleDuration);
            }
            before.Line.GameObject.Destroy();
        }
        // The entry outlives its line; the Exists check above then lets the amount start from
        // nothing.
        gains[(template, dataId)] = (made, amount);
        return made;
    }
}
