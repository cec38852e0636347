namespace Toolkit;

/// <summary>How far a player is with a quest.</summary>
[Serializable]
public class BaseQuestData
{
    /// <summary>The same as its definition's.</summary>
    public uint id;

    public string questId = "";
    public DateTime startTime;
    public DateTime finishTime;
    public QuestStatus status;

    public virtual bool IsAvailable => status != QuestStatus.Locked;
}
