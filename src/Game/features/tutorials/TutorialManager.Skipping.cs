/*
 * Remembers by name the characters that want no lessons, as a JSON list in Preferences. SkipFor
 * adds a name; SkipAll does so for the character in play, then disposes of the managers and gives
 * up the quests of both lesson enums. IsUnwanted looks up the playing character in the same list.
 */
using Engine.Storage;

namespace Torvane;

// Some have learnt to play elsewhere. Their characters get no lesson at all, not even later ones.
public partial class TutorialManager
{
    private const string Unwanted = "noLessons";

    /// <summary>Before the character plays.</summary>
    public static void SkipFor(string characterName)
    {
        // The whole list is written anew, and Distinct keeps a name from piling up when it is
        // skipped again.
        Preferences.SetString(Unwanted, Json.ToJson(ReadUnwanted().Append(characterName).Distinct()));
        Preferences.Save();
    }

    /// <summary>From now on.</summary>
    public void SkipAll()
    {
        SkipFor(GameInstance.PlayingCharacter?.CharacterName ?? "");
        sideTutorialManager?.Dispose();
        Dispose();
        (mainTutorialManager, sideTutorialManager, templateTutorialManager, awaitTutorialmanager) = (null, null, null, null);
        if (QuestPlayerManager.instance is not { } quests)
            return;
        foreach (var lesson in Enum.GetValues<TutorialType>())
            quests.GiveUp(quests.GetQuestById(lesson));
        foreach (var lesson in Enum.GetValues<ESideTutorialType>())
            quests.GiveUp(quests.GetQuestById(lesson));
    }

    private static bool IsUnwanted() => ReadUnwanted().Contains(GameInstance.PlayingCharacter?.CharacterName ?? "");

    /// <summary>
    /// Text that can't be read as a list, or that reads as null, counts as no names.
    /// </summary>
    private static List<string> ReadUnwanted() =>
        Json.TryFromJson<List<string>>(Preferences.GetString(Unwanted, "[]"), out var names) && names is not null ? names : [];
}
