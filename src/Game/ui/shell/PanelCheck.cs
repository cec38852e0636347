using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Panels beside each other end at one line, and the buttons of each are of one kind and stand clear of the frame's carvings.
/// What belongs to a row is as high as the row lets it be.
/// </summary>
internal sealed class PanelCheck : IContentCheck
{
    private const float Letters = 16;
    private const float Aside = 24;

    // What stands farther in belongs to something else.
    private const float Margin = 40;

    // Above the hotkeys and the line that tells what is refused, from the upper edge of the screen.
    private const float LowestEnd = 596;

    private const string Ground = "Shapes/Panel";

    private static readonly string[] buttons = ["Shapes/Button", "Shapes/MainButton", "Shapes/DangerButton"];

    public IEnumerable<string> Check(EngineObject asset)
    {
        foreach (var panel in (asset as GameObject)?.GetAllInChildren<PanelAccess>(true) ?? [])
        {
            if (panel.Get<HighAsContent>() is { } height && panel.Transform is RectTransform { AnchorMin: { X: 0 or 1, Y: 1 } } place
                && Math.Max(height.MostHeight, height.LeastHeight) - place.AnchoredPosition.Y is > LowestEnd and var end)
                yield return $"{panel.Name} may end at {end}, others end at {LowestEnd}";
            var own = panel.GameObject.GetAllInChildren<Button>(true).Where(IsOwn).ToArray();
            foreach (var button in own)
            {
                if (MeasureRoom((RectTransform)button.Transform) is < PanelFoot.AboveFrame and var room)
                    yield return $"{panel.Name}: {button.Name} stands {room} above the frame, not {PanelFoot.AboveFrame}";
                foreach (var side in panel.Transform.Find("Head") is null ? [] : MeasureSides((RectTransform)button.Transform))
                {
                    if (side is < Margin and not Aside)
                        yield return $"{panel.Name}: {button.Name} stands {side} beside the frame, not {Aside}";
                }
            }
            var sizes = own.Where(button => button.Transform is RectTransform { AnchorMin: var from, AnchorMax: var to } rect && from.Y == to.Y && rect.Width != rect.Height)
                .Select(button => (button.Name, ((RectTransform)button.Transform).Height, (button.GameObject.GetInChildren<Label>(true) as Label)?.Size ?? Letters)).ToArray();
            foreach (var (name, high, letters) in sizes.Where(button => button != (button.Name, PanelFoot.ButtonHeight, Letters)))
            {
                if (sizes.Any(other => other.Height != high || other.Item3 != letters))
                    yield return $"{panel.Name}: {name} is {high} high with letters of {letters}, not {PanelFoot.ButtonHeight} with {Letters}";
            }
        }
    }

    private static string? Look(Transform part) => part.GameObject.Get<Image>()?.Sprite?.Address;

    private static bool IsOwn(Button button)
    {
        if (!buttons.Contains(Look(button.Transform)))
            return false;
        var above = button.Transform.Parent;
        while (above is not null && Look(above) is null)
            above = above.Parent;
        return above is not null && Look(above) == Ground;
    }

    /// <summary>At the left and at the right of what hangs there; endless for others.</summary>
    private static float[] MeasureSides(RectTransform part)
    {
        var (left, right) = (0f, 0f);
        while (true)
        {
            var above = (RectTransform)part.Parent!;
            if (above.GameObject.Get<LayoutGroup>() is not null)
                return [];
            left += part.AnchorMin.X == 0 ? part.AnchoredPosition.X - part.Pivot.X * part.SizeDelta.X : float.PositiveInfinity;
            right -= part.AnchorMax.X == 1 ? part.AnchoredPosition.X + (1 - part.Pivot.X) * part.SizeDelta.X : float.NegativeInfinity;
            if (Look(above) == Ground)
                return [left, right];
            part = above;
        }
    }

    /// <summary>Below a button that hangs at the lower edge of its panel; endless for others.</summary>
    private static float MeasureRoom(RectTransform part)
    {
        var room = 0f;
        while (true)
        {
            var above = (RectTransform)part.Parent!;
            if (above.GameObject.Get<RowLayout>() is not null)
                room += (above.Height - part.Height) / 2;
            else if (part.AnchorMin.Y == 0 && above.GameObject.Get<LayoutGroup>() is null)
                room += part.AnchoredPosition.Y - part.Pivot.Y * part.SizeDelta.Y;
            else
                return float.PositiveInfinity;
            if (Look(above) == Ground)
                return room;
            part = above;
        }
    }
}
