namespace Toolkit;

/// <summary>Something that must be so before a quest begins.</summary>
[Serializable]
public abstract class BaseQuestRequirement : BaseQuestCondition
{
    public DateTime timeStart;
    public DateTime timeEnd;
}
