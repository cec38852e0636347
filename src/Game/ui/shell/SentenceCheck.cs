/*
 * Finds letters smaller than Least where whole sentences are shown, in two passes over a screen.
 * The first reads the text of each label, from the localization table if it has the key, and
 * judges it by its spaces and its last sign. The second looks by reflection for fields named like
 * those in told, whose text isn't known yet, so there the size alone decides.
 */
using System.Reflection;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whole sentences are read, not glanced at: they are a Sentence or larger.</summary>
internal sealed class SentenceCheck : IContentCheck
{
    internal const float Least = 14;
    private const int Glance = 4; // spaces

    // What the code writes there are sentences.
    private static readonly string[] told = ["TextDescription", "Message", "words"];

    private Dictionary<string, string>? texts;

    private Dictionary<string, string> Texts => texts ??= Assets.Has(LocalizeManager.Table)
        ? Assets.Load<LocalizeDataBase>(LocalizeManager.Table)!.listlocalizeText.DistinctBy(row => row.KEY).ToDictionary(row => row.KEY, row => row.EN)
        : [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not GameObject screen)
            yield break;
        foreach (var label in screen.GetAllInChildren<Label>(true).Where(label => label.Size < Least && (IsSentence(FindText(label)) || IsHint(FindText(label)))))
            yield return $"{label.Transform.Parent?.GameObject.Name}/{label.Name}: '{FindText(label)}' is a whole sentence in {label.Size}: make it a Sentence";
        foreach (var part in screen.GetAllInChildren<Component>(true))
        {
            foreach (var field in part.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            {
                // A field may hold the label itself or another component beside one; Contains
                // minds upper and lower case.
                if (told.Any(field.Name.Contains) && field.GetValue(part) is Component text && (text as Label ?? text.Get<Label>()) is { Size: < Least } small)
                    yield return $"{part.GetType().Name}.{field.Name} tells sentences, and {small.Transform.Parent?.GameObject.Name}/{small.Name} has letters of {small.Size}: make it a Sentence";
            }
        }
    }

    /// <summary>
    /// The English row wins over what the label itself holds; an unknown key falls back to the
    /// label's own text.
    /// </summary>
    private string FindText(Label label) =>
        label.Get<LocalizedTextUI>() is { } words && Texts.TryGetValue(words.key, out var text) ? text : label.Text;

    /// <summary>"3 m." isn't one.</summary>
    internal static bool IsSentence(string text) => text.Count(letter => letter == ' ') >= 2 && text[^1] is '.' or '!' or '?';

    // In English: other languages have spaces inside words.
    private static bool IsHint(string text) => text.Count(letter => letter == ' ') >= Glance && !text.Contains('·');
}
