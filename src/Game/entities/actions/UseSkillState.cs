namespace Torvane;

public partial struct UseSkillState
{
    /// <summary>Nothing: it comes from the time of the message that starts the skill.</summary>
    public int? SimulateSeed;

    /// <summary>Ends the cast; nothing else counts.</summary>
    public bool IsInterrupted;
    public bool UseItem;
    public int ItemIndex;

    /// <summary>What is used up when the skill is cast through an item.</summary>
    public int? ItemDataId;
    public BaseSkill? Skill;
    public int SkillLevel;
    public bool IsLeftHand;
    public uint TargetObjectId;
    public AimPosition AimPosition;

    /// <summary>Seconds by which word of it came late to the server.</summary>
    public double Delay;
}
