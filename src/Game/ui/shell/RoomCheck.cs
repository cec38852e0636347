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
            if ((words.richText ?? words.Get<Label>()) is not { Wraps: false } label || !Texts.TryGetValue(words.key, out var languages) || !IsFixed(label.Rect))
                continue;
            var above = label.Transform.Parent as RectTransform;
            var isOnButton = label.Alignment.X == 0.5f && above?.GameObject.Get<Selectable>() is { Colours.normal.A: > 0 };
            if (!isOnButton && !label.IsCut && label.Smallest <= 0)
                continue;
            var room = isOnButton ? above!.Width - BesideWords * 2 : label.Rect.Width;
            var (longest, width) = languages.Select((text, language) => (text, Measure(label, text, (ELanguage)language))).MaxBy(words => words.Item2);
            if (width > room + 0.5f)
                yield return $"{above?.GameObject.Name}/{label.GameObject.Name}: '{longest}' takes {width:0} of {room:0}";
        }
    }

    private static float Measure(Label label, string text, ELanguage language)
    {
        var before = Label.HasHighMarks;
        Label.HasHighMarks = language == ELanguage.VN; // small letters with them are drawn larger
        var width = label.MeasureText(text).X;
        Label.HasHighMarks = before;
        return width;
    }

    /// <summary>Nothing makes it as wide as its words.</summary>
    private static bool IsFixed(RectTransform part)
    {
        for (var isLabel = true; part.GameObject.Get<FitToContent>() is null && part.Parent is RectTransform above; isLabel = false)
        {
            if (above.GameObject.Get<LayoutGroup>() is { } group && part.GameObject.Get<LayoutElement>() is not { IsIgnored: true })
                return !isLabel && group is RowLayout && part.GameObject.Get<LayoutElement>() is not { GrowWidth: > 0 } && part.GameObject.Get<LayoutGroup>() is null;
            if (part.AnchorMin.X == part.AnchorMax.X)
                return true;
            part = above;
        }
        return false;
    }
}
