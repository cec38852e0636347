using Engine.Widgets;

namespace Brevant;

/// <summary>What stands in a panel begins where its title does, and without one where titles usually do.</summary>
internal sealed class InsetCheck : IContentCheck
{
    // Lines run up to the frame.
    private const float Frame = 8;

    private const float Usual = 24;

    // What stands farther in belongs to something else.
    private const float Farthest = 40;

    private static readonly string[] grounds = ["Shapes/Panel", "Shapes/PlainPanel", "Shapes/Tip"];

    public IEnumerable<string> Check(EngineObject asset)
    {
        foreach (var panel in (asset as GameObject)?.GetAllInChildren<Image>(true).Where(image => IsGround(image.Transform)) ?? [])
        {
            var edge = Usual;
            if (panel.Transform.Find("Head/Text")?.GameObject.Get<Label>() is { GameObject.ActiveSelf: true } title)
                edge = MeasureLeft((RectTransform)title.Transform);
            else if (panel.Sprite!.Address != "Shapes/Panel")
                continue;
            foreach (var part in panel.GameObject.GetAllInChildren<Graphic>(true).Where(part => FindGround(part) == panel.Transform))
            {
                if (MeasureLeft((RectTransform)part.Transform) is > Frame and < Farthest and var left && left != edge)
                    yield return $"{panel.Name}: {part.Transform.Parent!.GameObject.Name}/{part.Name} begins at {left}, not at {edge}";
            }
        }
    }

    private static bool IsGround(Transform part) => grounds.Contains(part.GameObject.Get<Image>()?.Sprite?.Address);

    /// <summary>Of words, or of something to press, with nothing between them and the panel.</summary>
    private static Transform? FindGround(Graphic part)
    {
        if (part is not (Label { Alignment.X: 0 } or Image { Colour.A: > 0, TakesPointer: true }) || part.GameObject.Get<Selectable>() is { Colours.normal.A: 0 })
            return null;
        var above = part.Transform.Parent;
        while (above is not null && above.GameObject.Get<Image>() is not { Colour.A: > 0 })
            above = above.Parent;
        return above is not null && IsGround(above) ? above : null;
    }

    /// <summary>From the left side of the panel; endless for what doesn't hang there. Arrows that turn its pages stand in its edge.</summary>
    private static float MeasureLeft(RectTransform part)
    {
        var left = IsGround(part.Parent!) && part.AnchorMin.Y == 0.5f ? float.PositiveInfinity : 0;
        while (true)
        {
            var above = (RectTransform)part.Parent!;
            if (above.GameObject.Get<LayoutGroup>() is { } group && part.GameObject.Get<LayoutElement>() is not { IsIgnored: true })
            {
                var begins = group is RowLayout ? group.Alignment.X == 0 && above.Children[0] == part : group.Alignment.X == 0 || group is ColumnLayout { Stretches: true };
                left += begins ? group.Padding.Left : float.PositiveInfinity;
            }
            else
                left += part.AnchorMin.X == 0 ? part.AnchoredPosition.X - part.Pivot.X * part.SizeDelta.X : float.PositiveInfinity;
            if (IsGround(above))
                return left;
            part = above;
        }
    }
}
