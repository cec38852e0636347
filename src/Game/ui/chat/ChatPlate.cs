using System.Numerics;
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Is as high as the newest lines of the chat, and cuts none of them in two. In a fight, below news and beside a thumb
/// there is room for little more than the newest. Beside a panel that lies over their place stands what people say: two who trade
/// talk about it. News waits until the panel is gone, and until a fallen player stands again.
/// </summary>
public sealed class ChatPlate : Component
{
    private const float Padding = 8;
    private const float BesidePanel = 8;

    // To where panels end: below them is told what is refused.
    private const float Raised = 40;

    [Authored] private RectTransform plate = null!;
    [Authored] private ColumnLayout lines = null!;
    [Authored] private float heightOfFew;

    private FadesInSilence fading = null!;
    private float aside;

    protected override void OnCreated() => fading = Get<FadesInSilence>()!;

    protected override void OnLateFrame()
    {
        var place = (RectTransform)Transform;
        StandAside(place);
        var room = place.Rect.Height - 2 * Padding;
        var isForFew = Touches.AreAlone || PlayerCharacterController.IsFighting || CoversNames.IsNewsShown;
        var column = (RectTransform)lines.Transform;
        var (height, hasAnybodySpoken) = (0f, false);
        for (var i = column.Children.Count - 1; i >= 0; i--)
        {
            if (column.Children[i] is not RectTransform { GameObject.ActiveSelf: true } line)
                continue;
            var said = line.GameObject.Get<UIChatMessage>()!.Data;
            if (!fading.IsShown(said))
                break;
            var reached = height + line.Rect.Height + (height > 0 ? lines.Spacing : 0);
            if (reached > (isForFew && height > 0 ? heightOfFew : room))
                break;
            height = reached;
            hasAnybodySpoken |= !said.IsNews;
        }
        plate.Size = height > 0 && (hasAnybodySpoken || aside == 0 && GameInstance.PlayingCharacterEntity?.IsDead() != true) ? new Vector2(column.Width + 2 * Padding, height + 2 * Padding) : Vector2.Zero;
    }

    private void StandAside(RectTransform place)
    {
        var scale = Canvas.ScreenScale;
        var seen = place.WorldRect;
        var way = PanelAccess.FindWayAside(seen with { X = seen.X - aside * scale }, BesidePanel * scale) / scale;
        place.AnchoredPosition += new Vector2(way - aside, (way > 0 ? Raised : 0) - (aside > 0 ? Raised : 0));
        aside = way;
    }
}
