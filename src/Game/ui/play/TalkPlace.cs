using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>People talk at the bottom of the screen, with their face; beside the bag or whatever else the player has open, as merchants, they have less room.</summary>
public sealed class TalkPlace : Component
{
    private const float Wide = 664; // beside what others ask
    private const float Narrow = Theme.Side;
    private const float BesideFace = 160;

    // So wares end where the bag beside them ends. An offer may need more, and nobody takes it without having seen what it gives.
    private const float MostOfShop = 468;
    private const float MostBeside = 509;
    private const float MostBelow = 544;

    private const float HeadsAbove = 0.6f; // of the free height

    // Most answers need no more. The camera mustn't nod at each of them.
    private const float UsualHeight = 280;

    private static readonly Vector2 low = new(0, 16);
    private static readonly Vector2 overHotkeys = new(0, 118);
    private static readonly Vector2 high = new(16, -128);

    [Authored] private ColumnLayout talk = null!;
    [Authored] private Label said = null!;
    [Authored] private SpeakerPicture speaker = null!;
    [Authored] private GameObject face = null!;

    // Before a reward: stars and coins say it, too, where there is no room for words.
    [Authored] private GameObject gives = null!;

    private (bool IsBeside, bool IsShop, bool HasFace, bool IsLow)? shown;
    private float highest; // since the talk began

    /// <summary>How far up an open talk reaches from the bottom, in pixels; 0 if it stands elsewhere.</summary>
    public static float Top =>
        NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true } window && window.Get<TalkPlace>() is { shown.IsBeside: false }
            ? ((RectTransform)window.Transform).WorldRect.Top
            : 0;

    /// <summary>Where the window leaves room for the heads of those who talk.</summary>
    public HeadRoom HeadRoom
    {
        get
        {
            if (shown is { IsBeside: true })
                return BetweenPanels.HeadRoom;
            highest = Math.Max(highest, Math.Max(Top, UsualHeight * Canvas.ScreenScale));
            return new(new(0, highest + (Screen.Height - highest) * HeadsAbove - Screen.Height / 2f));
        }
    }

    protected override void OnEnabled()
    {
        highest = 0;
        Follow();
    }

    protected override void OnFrame() => Follow();

    private void Follow()
    {
        var isShop = NpcDialogPopup.Instance is { IsShopOpen: true };
        var isBeside = isShop || PanelAccess.OwnPlace is not null;
        // What he says of a lesson stands above, with his face. Nobody speaks from two boxes.
        var isSilent = DialogueSystemPopup.IsSeen;
        if (said.GameObject.ActiveSelf == (isSilent || said.Text.Length == 0))
            said.GameObject.SetActive(!said.GameObject.ActiveSelf);
        (bool IsBeside, bool IsShop, bool HasFace, bool IsLow) now = (isBeside, isShop, !isBeside && !isSilent && speaker.HasFace, PanelAccess.TakesKeys); // whoever is bitten needs his hotkeys
        if (shown == now)
            return;
        shown = now;
        var rect = (RectTransform)Transform;
        rect.Anchor = isBeside ? Anchor.TopLeft : Anchor.Bottom;
        rect.AnchoredPosition = isBeside ? high : now.IsLow ? low : overHotkeys;
        rect.Width = isBeside ? Narrow : Wide;
        Get<FitToContent>()!.MostHeight = isShop ? MostOfShop : isBeside ? MostBeside : MostBelow;
        said.Size = isBeside ? 15 : 18;
        gives.SetActive(!isBeside);
        face.SetActive(now.HasFace);
        talk.Padding = talk.Padding with { Left = now.HasFace ? BesideFace : 24 };
        talk.GetOrAdd<LayoutElement>().MinHeight = now.HasFace ? 144 : null;
    }
}
