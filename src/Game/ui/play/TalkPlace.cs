using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>People talk at the bottom of the screen, with their face; beside the bag or whatever else the player has open, as merchants, they have less room.</summary>
public sealed class TalkPlace : Component
{
    private const float Wide = 680;
    private const float Narrow = 288;
    private const float BesideFace = 160;

    // So it ends where other panels beside the bag end.
    private const float MostBeside = 470;
    private const float MostBelow = 500;

    // Of the free height, and of the screen's.
    private const float HeadsAbove = 0.6f;
    private const float HeadsBeside = 0.25f;

    private static readonly Vector2 low = new(0, 118);
    private static readonly Vector2 high = new(16, -126);

    [Authored] private ColumnLayout talk = null!;
    [Authored] private Label said = null!;
    [Authored] private SpeakerPicture speaker = null!;
    [Authored] private GameObject face = null!;

    private (bool IsBeside, bool HasFace)? shown;

    /// <summary>Where the window leaves room for the heads of those who talk, in pixels from the middle of the screen.</summary>
    public Vector2 FreePlace
    {
        get
        {
            var window = ((RectTransform)Transform).WorldRect;
            if (shown is not { IsBeside: true })
                return new(0, window.Top + (Screen.Height - window.Top) * HeadsAbove - Screen.Height / 2f);
            var right = PanelAccess.OwnPlace?.X ?? Screen.Width;
            return new((window.X + window.Width + right - Screen.Width) / 2, Screen.Height * HeadsBeside);
        }
    }

    protected override void OnEnabled() => Follow();

    protected override void OnFrame() => Follow();

    private void Follow()
    {
        var isBeside = NpcDialogPopup.Instance is { IsShopOpen: true } || PanelAccess.OwnPlace is not null;
        var now = (isBeside, !isBeside && speaker.HasFace);
        if (shown == now)
            return;
        shown = now;
        var rect = (RectTransform)Transform;
        rect.Anchor = isBeside ? Anchor.TopLeft : Anchor.Bottom;
        rect.AnchoredPosition = isBeside ? high : low;
        rect.Width = isBeside ? Narrow : Wide;
        Get<FitToContent>()!.MostHeight = isBeside ? MostBeside : MostBelow;
        said.Size = isBeside ? 16 : 18;
        face.SetActive(now.Item2);
        talk.Padding = talk.Padding with { Left = now.Item2 ? BesideFace : 24 };
        talk.GetOrAdd<LayoutElement>().MinHeight = now.Item2 ? 144 : null;
    }
}
