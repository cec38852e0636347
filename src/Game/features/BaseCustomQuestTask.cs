namespace Torvane;

/// <summary>A task whose progress its own code tells.</summary>
public abstract partial class BaseCustomQuestTask : Definition
{
    public abstract string GetTaskDescription(IPlayerCharacterData playerCharacter, int progress);

    public abstract int GetTaskProgress(
        IPlayerCharacterData playerCharacter, Quest quest, int taskIndex, out string targetTitle, out int maxProgress, out bool isComplete);
}
