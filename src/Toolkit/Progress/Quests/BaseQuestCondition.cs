namespace Toolkit;

/// <summary>Something to do for a quest.</summary>
[Serializable]
public abstract class BaseQuestCondition : BaseCondition
{
    public uint questUid;
}
