/*
 * Compares the width of localized words with the width the layout leaves them, and reports the
 * longest translation that doesn't fit. Check goes through the LocalizedTextUI components of a
 * game object, looks their keys up in the table and asks FindWidth for the room. FindWidth climbs
 * from part to parent until a width is fixed, and FindShare divides a row among its children. A
 * null width means it can't be known here; it passes through the sums and ends in no report.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What is written on a button or may be cut has room for its words in each language.</summary>
internal sealed class RoomCheck : IContentCheck
{
    // On either side of the words, or they touch the edge.
    private const float BesideWords = 8;

    private Dictionary<string, string[]>? texts;

    private Dictionary<string, string[]> Texts => texts ??= Assets.Has(LocalizeManager.Table)
        ? Assets.Load<LocalizeDataBase>(LocalizeManager.Table)!.listlocalizeText.DistinctBy(row => row.KEY)
            .ToDictionary(row => row.KEY, row => new[] { row.EN, row.TH, row.VN, row.PH })
        : [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        foreach (var words in (asset as GameObject)?.GetAllInChildren<LocalizedTextUI>(true) ?? [])
        {
            // Words that wrap, keys missing from the table and widths that depend on the words
            // themselves are left out.
            if ((words.richText ?? words.Get<Label>()) is not { Wraps: false } label || !Texts.TryGetValue(words.key, out var languages) || FindWidth(label.Rect) is not { } own)
                continue;
            var above = label.Transform.Parent as RectTransform;
            var isOnButton = label.Alignment.X == 0.5f && above?.GameObject.Get<Selectable>() is { Colours.normal.A: > 0 };
            if (!isOnButton && !label.IsCut && label.Smallest <= 0)
                continue;
            // If the button's width is null, so is the room, and the comparison below is false.
            var room = isOnButton ? FindWidth(above!) - BesideWords * 2 : own;
            var (longest, width) = languages.Select(text => (text, label.MeasureText(text).X)).MaxBy(words => words.Item2);
            if (width > room + 0.5f)
                yield return $"{above?.GameObject.Name}/{label.GameObject.Name}: '{longest}' takes {width:0} of {room:0}";
        }
    }

    /// <summary>None if it is as wide as its words, or nobody knows yet.</summary>
    private static float? FindWidth(RectTransform part)
    {
        if (part.GameObject.Get<FitToContent>() is not null)
            return null;
        if (part.Parent is not RectTransform above)
            return null; // others place it
        // A stretched part keeps its present difference to its parent: 180 wide in 200, it gets
        // 280 when the parent is found to be 300.
        if (above.GameObject.Get<LayoutGroup>() is not { } group || IsAside(part))
            return part.AnchorMin.X == part.AnchorMax.X ? part.Width : FindWidth(above) + part.Width - above.Width;
        if (part.GameObject.Get<Label>() is not null)
            return null;
        return group switch
        {
            ColumnLayout { Stretches: true } column => FindWidth(above) - column.Padding.Left - column.Padding.Right,
            RowLayout row => FindShare(part, row, above),
            _ => null,
        };
    }

    /// <summary>What it wants, and its part of the room that is left.</summary>
    private static float? FindShare(RectTransform part, RowLayout row, RectTransform place)
    {
        if (GrowthOf(part) <= 0)
            return FindWish(part);
        RectTransform[] all = [.. place.Children.OfType<RectTransform>().Where(one => one.GameObject.ActiveSelf && !IsAside(one))];
        var room = FindWidth(place) - row.Padding.Left - row.Padding.Right - row.Spacing * (all.Length - 1);
        // One unknown wish makes the sum null, and the share with it.
        var left = room - all.Aggregate((float?)0, (sum, one) => sum + FindWish(one));
        // With 300 of room, wishes of 100 and 50 and a growth of 1 each, 150 is left and the first
        // gets 100 + 75 = 175. In an overfull row nothing is added to the wish.
        return FindWish(part) + (left > 0 ? left * GrowthOf(part) / all.Sum(GrowthOf) : left is null ? null : 0);
    }

    private static float? FindWish(RectTransform part) =>
        part.GameObject.Get<LayoutElement>()?.Width ?? (part.GameObject.Get<LayoutGroup>() is null && part.GameObject.Get<Label>() is null ? part.Width : null);

    private static float GrowthOf(RectTransform part) => part.GameObject.Get<LayoutElement>()?.GrowWidth ?? 0;

    private static bool IsAside(RectTransform part) => part.GameObject.Get<LayoutElement>() is { IsIgnored: true };
}
