namespace Torvane;

// Some have learnt to play elsewhere. Their characters get no lesson at all, not even later ones.
public partial class TutorialManager
{
    internal const string Unwanted = "noLessons";

    /// <summary>Before the character plays.</summary>
    public static void SkipFor(string characterName) =>
        LessonMemory.Write(Unwanted, [.. LessonMemory.Read<string>(Unwanted).Append(characterName).Distinct()]);

    /// <summary>From now on. Work that came with a small lesson stays, and so does whatever is done and has yet to be paid.</summary>
    public void SkipAll()
    {
        SkipFor(GameInstance.PlayingCharacter?.CharacterName ?? "");
        sideTutorialManager?.Dispose();
        Dispose();
        (mainTutorialManager, sideTutorialManager, templateTutorialManager, awaitTutorialmanager) = (null, null, null, null);
        var taken = GameInstance.PlayingCharacter?.Quests;
        for (var i = taken?.Count - 1 ?? -1; i >= 0; i--)
        {
            if (taken![i].GetQuest() is { } quest
                && (FindMain(quest) is not null || FindSide(quest) is not null)
                && !(HasWork(taken[i], quest) && IsWorkDone(taken[i])))
                QuestPlayerManager.instance?.GiveUp(quest);
        }
    }

    private static bool IsUnwanted() => LessonMemory.Read<string>(Unwanted).Contains(GameInstance.PlayingCharacter?.CharacterName ?? "");
}
