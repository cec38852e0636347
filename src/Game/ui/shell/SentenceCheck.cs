using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whole sentences are read, not glanced at: they are a Sentence or larger.</summary>
internal sealed class SentenceCheck : IContentCheck
{
    internal const float Least = 14;

    private Dictionary<string, string>? texts;

    private Dictionary<string, string> Texts => texts ??= Assets.Has(LocalizeManager.Table)
        ? Assets.Load<LocalizeDataBase>(LocalizeManager.Table)!.listlocalizeText.DistinctBy(row => row.KEY).ToDictionary(row => row.KEY, row => row.EN)
        : [];

    public IEnumerable<string> Check(EngineObject asset) =>
        from label in (asset as GameObject)?.GetAllInChildren<Label>(true) ?? []
        let text = FindText(label)
        where label.Size < Least && IsSentence(text)
        select $"{label.Transform.Parent?.GameObject.Name}/{label.Name}: '{text}' is a whole sentence in {label.Size}: make it a Sentence";

    private string FindText(Label label) =>
        label.Get<LocalizedTextUI>() is { } words && Texts.TryGetValue(words.key, out var text) ? text : label.Text;

    /// <summary>"3 m." isn't one.</summary>
    internal static bool IsSentence(string text) => text.Count(letter => letter == ' ') >= 2 && text[^1] is '.' or '!' or '?';
}
