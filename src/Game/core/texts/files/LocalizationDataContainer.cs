/*
 * Keeps a table of texts for each file format and answers lookups from it. Init loads the formats
 * one after another for the current language, then follows LocalizationSystem's language changes.
 * A table is stored under its format, not its language, so a change of language replaces the texts
 * within the same LocalizedFileData.
 */
using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>The text files that are in use, in the language of the moment.</summary>
public class LocalizationDataContainer : Singleton<LocalizationDataContainer>
{
    public string[] fileFormats = [];

    public Dictionary<string, LocalizedFileData> localizedFileDatasDictionary = [];

    public bool IsInitialized { get; private set; }

    /// <summary>
    /// Call it once, as each call adds a handler of its own.
    /// </summary>
    public async Task Init(string[] fileFormats)
    {
        this.fileFormats = fileFormats;
        // Awaited first, so the tables are filled when IsInitialized becomes true. If loading
        // throws, neither the handler nor the flag is set.
        await UpdateLocalizedFileLanguage(LocalizationSystem.currentLanguage);
        // Nobody waits for this load, so lookups give the old texts until each new table has
        // arrived.
        LocalizationSystem.onLanguageChange += language => UpdateLocalizedFileLanguage(language).Forget();
        IsInitialized = true;
    }

    public async Task UpdateLocalizedFileLanguage(SystemLanguage language)
    {
        for (var i = 0; i < fileFormats.Length; i++)
            await UpdateLocalizedFileLanguage(i, language);
    }

    public async Task UpdateLocalizedFileLanguage(int index, SystemLanguage language)
    {
        var format = fileFormats[index];
        var table = ConvertLocalizationDataToDict(await LoadLocalizedTextAsync(format, language));
        if (localizedFileDatasDictionary.TryGetValue(format, out var known))
            known.Update(table);
        else
            localizedFileDatasDictionary.Add(format, new LocalizedFileData(table));
    }

    public async Task<List<RawLocalizationData>> LoadLocalizedTextAsync(string fileFormat, SystemLanguage language)
    {
        // Any other language, Unknown included, reads the Thai file: "{0}LocalizedText" becomes
        // "ThaiLocalizedText".
        if (language is not (SystemLanguage.English or SystemLanguage.Thai))
            language = SystemLanguage.Thai;
        return await ResourceController.GetDataAddressable<List<RawLocalizationData>>(TextFormat.Format(fileFormat, language)) ?? [];
    }

    public Dictionary<string, string> ConvertLocalizationDataToDict(List<RawLocalizationData> records)
    {
        var texts = new Dictionary<string, string>();
        foreach (var record in records)
        {
            var content = record.content ?? "";
            if (LocalizationSystem.currentLanguage == SystemLanguage.Thai)
                content = content.InAdjustThaiFont();
            // Files spell line breaks out as a backslash and a letter; here they become real ones.
            content = content.Replace("\\n", "\n").Replace("\\r", "\n");
            // The first text of a key wins, and later ones only cause a warning. Records without a
            // key are dropped silently.
            if (!string.IsNullOrEmpty(record.key) && !texts.TryAdd(record.key, content))
                Log.Warning($"Duplicate key \"{record.key}\" in localized file");
        }
        return texts;
    }

    /// <summary>
    /// An unknown file looks like an unknown key, "[key]", so a missing text can be seen on the
    /// screen.
    /// </summary>
    public string GetLocalizedTextByKey(string fileFormatKey, string key) =>
        string.IsNullOrEmpty(key) ? "null"
        : localizedFileDatasDictionary.TryGetValue(fileFormatKey, out var file) ? file.GetValue(key)
        : $"[{key}]";

    /// <summary>
    /// Records in another language, or for a format that hasn't been loaded yet, are ignored.
    /// </summary>
    public void SetData(string fileFormat, SystemLanguage dataLanguage, List<RawLocalizationData> records)
    {
        if (dataLanguage == LocalizationSystem.currentLanguage && localizedFileDatasDictionary.TryGetValue(fileFormat, out var file))
            file.Update(ConvertLocalizationDataToDict(records));
    }

    /// <summary>All records of this key in the file that belongs to the program itself.</summary>
    public List<RawLocalizationData> GetLocalizationData(string key)
    {
        // The current language goes into the name as it is, without the change to Thai that
        // LoadLocalizedTextAsync makes.
        var place = $"Data/{LocalizationSystem.currentLanguage}LocalizedText";
        var text = Assets.Has(place) ? Assets.Load<RawFile>(place)?.Text : null;
        return Json.TryFromJson<List<RawLocalizationData>>(text, out var records) ? records.FindAll(record => record.key == key) : [];
    }
}
