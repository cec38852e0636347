using Engine.Storage;

namespace Torvane;

/// <summary>What this device remembers of lessons, in lists among its preferences. Most of it belongs to a character's name.</summary>
public static class LessonMemory
{
    /// <summary>What can't be read counts as nothing.</summary>
    internal static List<T> Read<T>(string key) => Json.TryFromJson<List<T>>(Preferences.GetString(key, "[]"), out var records) ? records : [];

    internal static void Write<T>(string key, List<T> records)
    {
        Preferences.SetString(key, Json.ToJson(records));
        Preferences.Save();
    }

    /// <summary>Together with the character, or the next one of his name would miss the lessons that he had.</summary>
    public static void Forget(string characterName)
    {
        Forget<SaveTutorial>(MainTutorialManager.saveTutorialKey, record => record.CharacterName == characterName);
        Forget<SaveTutorialTemplate>(TemplateTutorialManager.saveTutorialTemplatekey, record => record.CharacterName == characterName);
        Forget<string>(TutorialManager.Unwanted, name => name == characterName);
        Forget<string>(FoundOut.Key, known => FoundOut.IsOf(characterName, known));
    }

    private static void Forget<T>(string key, Predicate<T> isHis)
    {
        var records = Read<T>(key);
        if (records.RemoveAll(isHis) > 0)
            Write(key, records);
    }
}
