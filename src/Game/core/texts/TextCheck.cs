/*
 * Finds faults in the texts of content and yields an English sentence for each. Check picks the
 * tests by the kind of asset: the table of localized texts, quests and data found under items or
 * skills, or game objects with their labels, names, key settings and language lists. The tests
 * share small helpers: Repeated finds double keys, Compare holds a translation against its English
 * text, and CheckSpelling looks at English alone. The sets Keys and Owned are collected at first
 * use and then kept, so an instance doesn't notice later changes of the table or the folders.
 */
using System.Text.RegularExpressions;

namespace Torvane;

/// <summary>Refuses texts that a player would see as a bare key, as nothing, or without the number that belongs into them.</summary>
internal sealed partial class TextCheck : IContentCheck
{
    // Beside English.
    private static readonly string[] languages = ["THAI", "VIET", "FIL"];

    private HashSet<string>? keys;
    private HashSet<string>? owned;

    /// <summary>
    /// Without a table asset the set is empty, and then each label with a key is reported.
    /// </summary>
    private HashSet<string> Keys => keys ??= Assets.Has(LocalizeManager.Table)
        ? [.. Assets.Load<LocalizeDataBase>(LocalizeManager.Table)!.listlocalizeText.Select(row => row.KEY)]
        : [];

    // Samples are in English only.
    private HashSet<string> Owned => owned ??= [.. Assets.Find("items"), .. Assets.Find("skills")];

    /// <summary>
    /// The first case that fits decides. Data that is neither a quest nor among Owned falls through
    /// to the later cases, so samples bring no complaints about missing translations.
    /// </summary>
    public IEnumerable<string> Check(EngineObject asset) => asset switch
    {
        LocalizeDataBase table => CheckTable(table.listlocalizeText),
        BaseGameData data when data is Quest || Owned.Contains(data.Address) =>
        [
            .. CheckTranslations("title", data.DefaultTitle, data.LanguageSpecificTitles),
            .. CheckTranslations("description", data.DefaultDescription, data.LanguageSpecificDescriptions),
            .. CheckSpelling("its title", data.DefaultTitle),
            .. CheckSpelling("its description", data.DefaultDescription),
        ],
        GameObject item => [.. CheckLabels(item), .. CheckNamesOfKeys(item), .. CheckNames(item), .. item.Get<LanguageManager>() is { } manager ? CheckLanguages(manager) : []],
        _ => [],
    };

    /// <summary>
    /// An empty English text needs no translation. An entry with an empty value counts as missing:
    /// if "Sword" has a THAI text, an empty VIET one and no FIL one, the complaints are for VIET
    /// and FIL. Without a list all three are named.
    /// </summary>
    private static IEnumerable<string> CheckTranslations(string what, string english, LanguageData[]? others) => languages
        .Where(language => english.Length > 0 && !Array.Exists(others ?? [], text => text.key == language && !string.IsNullOrEmpty(text.value)))
        .Select(language => $"no {what} in {language}");

    private static IEnumerable<string> CheckTable(List<BrevantLocalizeSheetData> rows)
    {
        foreach (var key in Repeated(rows.Select(row => row.KEY)))
            yield return $"'{key}' has more than one row";
        foreach (var row in rows)
        {
            foreach (var (language, text) in new[] { ("EN", row.EN), ("TH", row.TH), ("VN", row.VN), ("PH", row.PH) })
            {
                // English is compared with itself, too, which can only find that it is empty.
                if (Compare(row.EN, text) is { } problem)
                    yield return $"'{row.KEY}' {problem} in {language}";
            }
            foreach (var problem in CheckSpelling($"'{row.KEY}'", row.EN))
                yield return problem;
        }
    }

    private static IEnumerable<string> CheckLanguages(LanguageManager manager)
    {
        // A copy, because the additions below mustn't get into DefaultLocale.Texts. Those come
        // first and win, since TryAdd leaves a known key as it is.
        var english = new Dictionary<string, string>(DefaultLocale.Texts);
        foreach (var data in manager.GetLanguageFromList(manager.defaultLanguageKey)?.dataList ?? [])
            english.TryAdd(data.key ?? "", data.value ?? "");
        // A key with the prefix carries its own text: what follows the prefix counts as the
        // English one, unless the key is known already.
        foreach (var key in manager.languageList.SelectMany(language => language.dataList).Select(data => data.key ?? ""))
        {
            if (key.StartsWith(LanguageManager.RETURN_KEY_AS_DEFAULT_VALUE_PREFIX, StringComparison.Ordinal))
                english.TryAdd(key, key[LanguageManager.RETURN_KEY_AS_DEFAULT_VALUE_PREFIX.Length..]);
        }
        foreach (var language in manager.languageList)
        {
            foreach (var key in Repeated(language.dataList.Select(data => data.key)))
                yield return $"'{key}' is there more than once in {language.languageKey}";
            foreach (var data in language.dataList)
            {
                if (!english.TryGetValue(data.key ?? "", out var original))
                    yield return $"'{data.key}' in {language.languageKey} has no English text";
                else if (Compare(original, data.value ?? "") is { } problem)
                    yield return $"'{data.key}' {problem} in {language.languageKey}";
            }
            // The default language may leave keys out, for instance those that only DefaultLocale
            // has. The other languages need every key collected above.
            if (language.languageKey == manager.defaultLanguageKey)
                continue;
            foreach (var key in english.Keys.Except(language.dataList.Select(data => data.key ?? "")))
                yield return $"'{key}' is missing in {language.languageKey}";
        }
    }

    /// <summary>
    /// Names a key once, however often it is repeated. Null counts as the empty key.
    /// </summary>
    private static IEnumerable<string> Repeated(IEnumerable<string?> keys) =>
        keys.CountBy(key => key ?? "").Where(pair => pair.Value > 1).Select(pair => pair.Key);

    /// <summary>
    /// Null means that the text is fine. Only the set of place numbers counts, not their order,
    /// repetition or format: "{0} kills {1}" agrees with "{1} fell to {0:N0}", but not with "{0}
    /// kills".
    /// </summary>
    private static string? Compare(string english, string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return "is empty";
        return PlacesOf(text).SetEquals(PlacesOf(english)) ? null : "has other places for numbers and names than the English text";
    }

    // The texts of the rules are American ("Armor"), and those beside them shouldn't look like another game's.
    private static IEnumerable<string> CheckSpelling(string what, string english) =>
        British().Matches(english).Select(match => $"{what} has the British spelling '{match.Value}', all others are American");

    /// <summary>
    /// The first group is found inside longer words, as in "Armoured"; "grey" and "learnt" count
    /// only as whole words, so "greyhound" passes.
    /// </summary>
    [GeneratedRegex(@"\b\w*(armour|behaviour|colour|favour|honour|humour|neighbour|defence|centre|metre|practis|travell[ei]|moustache)\w*|\b(grey|learnt)\b", RegexOptions.IgnoreCase)]
    private static partial Regex British();

    private static HashSet<string> PlacesOf(string text) => [.. Place().Matches(text).Select(match => match.Groups[1].Value)];

    /// <summary>
    /// Group 1 is the number alone, so "{1:thing}" gives "1". Braces that don't begin with a digit
    /// are no places.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)[^{}]*\}")]
    private static partial Regex Place();

    /// <summary>
    /// Labels that are hidden at first are checked, too. An empty key is passed over, as
    /// LocalizedTextUI leaves such a label's text alone.
    /// </summary>
    private IEnumerable<string> CheckLabels(GameObject item) => item
        .GetAllInChildren<LocalizedTextUI>(includeInactive: true)
        .Where(label => label.key.Length > 0 && !Keys.Contains(label.key))
        .Select(label => $"{label.Name}: there is no text '{label.key}' in {LocalizeManager.Table}");

    // People are named by a key of the table.
    private IEnumerable<string> CheckNames(GameObject item) =>
        item.Get<BaseGameEntity>() is { } entity && !Keys.Contains(entity.entityTitle) ? CheckTranslations("title", entity.entityTitle, entity.entityTitles) : [];

    // Scenes hold copies of the template with the keys, and one complaint is enough.
    private IEnumerable<string> CheckNamesOfKeys(GameObject item) => (item.Get<InputSettingManager>()?.settings ?? [])
        .Where(_ => item.IsTemplate || item.Address.Length == 0)
        .Select(setting => $"KEY_{setting.keyName.ToUpperInvariant()}")
        .Where(key => !Keys.Contains(key))
        .Select(key => $"there is no text '{key}' in {LocalizeManager.Table}, under which players find the key");
}
