/*
 * Moves queued texts across the screen, each starting beyond the right edge and leaving at the
 * left. AddMessage queues a text and starts it if none is on its way; OnFrame moves it, drops it
 * from the queue once it has left, and starts the next or hides the whole. A Headline in sight
 * makes the text invisible and halts it where it is.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>News that run through the picture from right to left, one after the other.</summary>
public partial class UIGameMessageScroller : UIBase, IGivesWay
{
    private const string Tag = "SCROLLER";

    public float scrollSpeed = 180;
    public TextWrapper? uiTextMessage;
    public Transform uiTextContainer = null!;
    public float textWidthPadding = 6;

    private readonly Queue<string> messageQueue = new();
    /// <summary>
    /// Width of the text the label holds at creation, measured before any message replaces it;
    /// shorter messages count as this wide.
    /// </summary>
    private float shortestWidth;
    private float textWidth;
    private WidgetGroup group = null!;
    private bool isScrolling;
    private bool isWaitingForNextMessage;

    public void AddMessage(string message)
    {
        messageQueue.Enqueue(message);
        if (!isWaitingForNextMessage)
            ShowNextMessage();
    }

    public void OnReceiveScrollingMessage(UIFormatKeys format, string[] args)
    {
        // The arguments are the tag, the key of a text and the word to put into it.
        if (format == UIFormatKeys.UI_CUSTOM && args.Length >= 3 && args[0].Equals(Tag, StringComparison.OrdinalIgnoreCase))
            AddMessage(TextFormat.Format(LanguageManager.GetText(args[1]), args[2]));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        shortestWidth = MeasureText();
        group = GetOrAdd<WidgetGroup>();
    }

    protected override void OnEnabled()
    {
        // Removed first so that it's never subscribed twice; removing what isn't there does
        // nothing.
        ClientGenericActions.onClientReceiveFormattedGameMessage -= OnReceiveScrollingMessage;
        ClientGenericActions.onClientReceiveFormattedGameMessage += OnReceiveScrollingMessage;
    }

    protected override void OnDisabled() => ClientGenericActions.onClientReceiveFormattedGameMessage -= OnReceiveScrollingMessage;

    protected override void OnFrame()
    {
        if (!isScrolling)
            return;
        // What stands large in the same place is read first.
        var hasTurn = !Headline.IsSeen;
        group.Opacity = hasTurn ? 1 : 0;
        if (!hasTurn)
            return;
        var position = uiTextContainer.Position;
        uiTextContainer.Position = position with { X = position.X - scrollSpeed * Time.Delta };
        // With a textWidth of 300 on a screen 1920 wide it runs from 2220 to -300: 2520 pixels, or
        // 14 seconds at a speed of 180.
        if (uiTextContainer.Position.X >= -textWidth)
            return;
        // Both must be cleared before ShowNextMessage, which otherwise returns at once.
        isScrolling = isWaitingForNextMessage = false;
        messageQueue.Dequeue();
        if (messageQueue.Count == 0)
            Hide();
        else
            ShowNextMessage();
    }

    private float MeasureText() => ((uiTextMessage?.standardText ?? uiTextMessage?.richText)?.PreferredWidth ?? 0) + textWidthPadding;

    // The text on its way stays at the head of the queue until it has left.
    private void ShowNextMessage()
    {
        if (isScrolling || isWaitingForNextMessage || !messageQueue.TryPeek(out var message))
            return;
        uiTextMessage?.text = message;
        textWidth = Math.Max(shortestWidth, MeasureText()) * Canvas.ScreenScale; // else a long one would vanish before its end
        uiTextContainer.Position = uiTextContainer.Position with { X = textWidth + Screen.Width };
        isScrolling = isWaitingForNextMessage = true;
        Show();
    }
}
