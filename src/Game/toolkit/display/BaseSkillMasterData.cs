namespace QEL;

/// <summary>A skill as a table of master data describes it.</summary>
[Serializable]
public abstract class BaseSkillMasterData
{
    public uint uId;
    public string id = "";
    public string name = "";
    public string description = "";
    public uint tier;
    public SkillType type;
    public SkillTarget targetType;
    public int targetAmount;
    public int maxLevel;
    public float cooldown;

    public virtual void Process() { }
}
