/*
 * Turns one ChatMessage into the texts of a chat line. UpdateData prepares the words and the
 * sender, puts them into the format that FindFormat picks for the channel, and colours the bar to
 * match. OnFrame then only keeps the age of the message current, through TellTime. UIChatHandler
 * sets times and itself on the line before it shows the data.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A line of the chat. What players write is shown as they wrote it.</summary>
public partial class UIChatMessage : UISelectionEntry<ChatMessage>
{
    private const float SecondsBetweenTimes = 5;
    private const char Tie = '\u00a0'; // or it would stand in a line of its own

    // Small letters need a lighter one than servers send.
    private const string ServersRed = "#FF5050";
    private const string LightRed = "#FF958D";

    public UILocaleKeySetting formatLocal = new(UIFormatKeys.UI_FORMAT_CHAT_LOCAL);
    public UILocaleKeySetting formatGlobal = new(UIFormatKeys.UI_FORMAT_CHAT_GLOBAL);
    public UILocaleKeySetting formatWhisper = new(UIFormatKeys.UI_FORMAT_CHAT_WHISPER);
    public UILocaleKeySetting formatParty = new(UIFormatKeys.UI_FORMAT_CHAT_PARTY);
    public UILocaleKeySetting formatGuild = new(UIFormatKeys.UI_FORMAT_CHAT_GUILD);
    public UILocaleKeySetting formatSystem = new(UIFormatKeys.UI_FORMAT_CHAT_SYSTEM);
    public UILocaleKeySetting formatLocalWithGuildName = new(UIFormatKeys.UI_FORMAT_CHAT_LOCAL_WITH_GUILD_NAME);
    public UILocaleKeySetting formatGlobalWithGuildName = new(UIFormatKeys.UI_FORMAT_CHAT_GLOBAL_WITH_GUILD_NAME);
    public UILocaleKeySetting formatWhisperWithGuildName = new(UIFormatKeys.UI_FORMAT_CHAT_WHISPER_WITH_GUILD_NAME);
    public UILocaleKeySetting formatPartyWithGuildName = new(UIFormatKeys.UI_FORMAT_CHAT_PARTY_WITH_GUILD_NAME);
    public TextWrapper? uiTextMessage;
    public TextWrapper? uiTextSenderOnly;
    public TextWrapper? uiTextMessageOnly;
    public TextWrapper? uiTextTimestamp;
    public UIChatHandler? uiChatHandler;

    /// <summary>As the words are coloured, so is it.</summary>
    public Image? channelBar;

    public AuthoredEvent onIsTypeWriter = new();
    public AuthoredEvent onNotTypeWriter = new();

    /// <summary>It was told so often in a row.</summary>
    [RunTime] public int times = 1;

    /// <summary>
    /// In unscaled time, so the age goes on being renewed while the game is paused.
    /// </summary>
    private double nextTime;

    /// <summary>For the line's button.</summary>
    public void OnClickEntry()
    {
        if (uiChatHandler.Exists())
            uiChatHandler.OnClickEntry(this);
    }

    public void UpdateTimestamp()
    {
        // The timestamp is in milliseconds since 1970, UTC: 1000 is one second after midnight on
        // the first of January. What is shown is the time passed since then, not the hour.
        if (uiTextTimestamp is not null)
            uiTextTimestamp.text = (Time.Provider.GetUtcNow().UtcDateTime - DateTime.UnixEpoch.AddMilliseconds(Data.timestamp)).GetPrettyDate();
    }

    protected override void UpdateData()
    {
        // The server's own words may have colours.
        var text = Data.channel == ChatChannel.System ? ServerSentences.Translate(Data.message ?? "") : Markup.Neutralize(Data.message);
        // Added after the words were neutralised or translated, so neither step touches it. With
        // times at 3, "Saved" becomes "Saved x 3", held together by the ties.
        if (times > 1)
            text = $"{text}{Tie}x{Tie}{times}";
        text = text.Replace(ServersRed, LightRed, StringComparison.OrdinalIgnoreCase);
        var sender = Markup.Neutralize(Data.senderName);
        // One's own whisper names both sides, as the sender alone wouldn't tell whom it went to. A
        // whisper received shows just the sender.
        var shownSender = Data.channel == ChatChannel.Whisper && IsOwn() ? $"{sender} → {Markup.Neutralize(Data.receiverName)}" : sender;
        if (uiTextMessage is not null)
        {
            uiTextMessage.text = Data.channel == ChatChannel.System
                ? TextFormat.Format(formatSystem.ToFormat(), text)
                : TextFormat.Format(FindFormat(), shownSender, text, Markup.Neutralize(Data.guildName));
            (IsOwn() ? onIsTypeWriter : onNotTypeWriter).Invoke();
        }
        // Read from the finished text, so it must come after the format has been filled in; the
        // colour may stem from the format or from the words.
        if (uiTextMessage?.standardText is { } words)
            channelBar?.Colour = words.FirstColour;
        uiTextSenderOnly?.text = sender;
        uiTextMessageOnly?.text = text;
        // A line can be given another message before its five seconds are over. Zero makes
        // TellTime write the new age at once.
        nextTime = 0;
        TellTime();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        TellTime();
    }

    /// <summary>
    /// The id decides if the message has one; without it the names are compared. System messages
    /// are nobody's own, and without a playing character nothing is.
    /// </summary>
    private bool IsOwn() =>
        Data.channel != ChatChannel.System && GameInstance.PlayingCharacter is { } player
        && (string.IsNullOrEmpty(Data.senderId) ? player.CharacterName == Data.senderName : player.Id == Data.senderId);

    private void TellTime()
    {
        if (Time.UnscaledNow < nextTime)
            return;
        nextTime = Time.UnscaledNow + SecondsBetweenTimes;
        UpdateTimestamp();
    }

    /// <summary>
    /// Gives the format for sender, words and guild name, in that order. A guild name that is empty
    /// or blank picks the plain variant. The guild channel has one format for both cases, and
    /// system messages are handled by the caller, as they have no sender to fill in.
    /// </summary>
    private string FindFormat()
    {
        var hasGuild = !string.IsNullOrWhiteSpace(Data.guildName);
        return Data.channel switch
        {
            ChatChannel.Local => (hasGuild ? formatLocalWithGuildName : formatLocal).ToFormat(),
            ChatChannel.Global => (hasGuild ? formatGlobalWithGuildName : formatGlobal).ToFormat(),
            ChatChannel.Whisper => (hasGuild ? formatWhisperWithGuildName : formatWhisper).ToFormat(),
            ChatChannel.Party => (hasGuild ? formatPartyWithGuildName : formatParty).ToFormat(),
            ChatChannel.Guild => formatGuild.ToFormat(),
            _ => "",
        };
    }
}
