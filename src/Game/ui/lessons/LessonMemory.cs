using Engine.Storage;

namespace Torvane;

/// <summary>What this device remembers of a character's lessons, it remembers by his name.</summary>
public static class LessonMemory
{
    /// <summary>Together with the character, or the next one of his name would miss the lessons that he had.</summary>
    public static void Forget(string characterName)
    {
        Forget<SaveTutorial>(MainTutorialManager.saveTutorialKey, record => record.CharacterName == characterName);
        Forget<SaveTutorialTemplate>(TemplateTutorialManager.saveTutorialTemplatekey, record => record.CharacterName == characterName);
        Forget<string>(TutorialManager.Unwanted, name => name == characterName);
        Forget<string>(FoundOut.Key, known => FoundOut.IsOf(characterName, known));
        Preferences.Save();
    }

    private static void Forget<T>(string key, Predicate<T> isHis)
    {
        if (Json.TryFromJson<List<T>>(Preferences.GetString(key, "[]"), out var records) && records?.RemoveAll(isHis) > 0)
            Preferences.SetString(key, Json.ToJson(records));
    }
}
