using Engine;
using Torvane;

namespace Client.Checks;

/// <summary>Refuses code that asks for texts which nobody has written: players would read their bare keys.</summary>
internal sealed class UnwrittenTextCheck : IContentCheck
{
    private static readonly Type[] kinds = [typeof(UITextKeys), typeof(UIFormatKeys), typeof(UIItemTypeKeys), typeof(UISkillTypeKeys)];
    private static readonly string[] withoutText = [nameof(UITextKeys.NONE), nameof(UIFormatKeys.UI_CUSTOM)];

    private readonly HashSet<string> english = [.. DefaultLocale.Texts.Keys];
    private readonly HashSet<string> table = [];
    private readonly HashSet<string> translated = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is LocalizeDataBase rows)
            table.UnionWith(rows.listlocalizeText.Select(row => row.KEY));
        else if (asset is GameObject item && item.Get<LanguageManager>() is { } manager)
        {
            english.UnionWith(manager.GetLanguageFromList(manager.defaultLanguageKey)?.dataList.Select(data => data.key ?? "") ?? []);
            translated.UnionWith(manager.languageList.SelectMany(language => language.dataList).Select(data => data.key ?? ""));
        }
        return asset is ITimedMap ? FindUnknownSentences(asset) : [];
    }

    public IEnumerable<string> CheckAll()
    {
        foreach (var key in kinds.SelectMany(Enum.GetNames).Except(english).Except(withoutText))
            yield return $"'{key}' has no English text";
        foreach (var sentence in ServerSentences.All.Where(sentence => !translated.Contains(LanguageManager.RETURN_KEY_AS_DEFAULT_VALUE_PREFIX + sentence)))
            yield return $"servers say '{sentence}', and no language has it";
        // Keys of the table are known by the word that they begin with: TEXT_, TALK_...
        var beginnings = table.Where(IsKey).Select(FirstWord).ToHashSet();
        foreach (var key in CodeReads.Program.Texts.Where(text => IsKey(text) && beginnings.Contains(FirstWord(text))).Except(table))
            yield return $"code asks for the text '{key}', which isn't in GameLocalize";
    }

    // Nobody would read them in his language, and no sign would tell that the event has opened.
    private static IEnumerable<string> FindUnknownSentences(EngineObject map) => map.GetType().GetFields()
        .Where(field => field.Name.EndsWith("Message", StringComparison.Ordinal) && field.GetValue(map) is string sentence && !ServerSentences.All.Contains(sentence))
        .Select(field => $"{field.Name} of {map.Name} is none of the sentences in {nameof(ServerSentences)}");

    // What ends with "_" is completed by the code.
    private static bool IsKey(string text) =>
        text.Contains('_') && !text.EndsWith('_') && !text.AsSpan().ContainsAnyExcept("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_");

    private static string FirstWord(string key) => key[..key.IndexOf('_')];
}
