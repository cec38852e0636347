namespace Torvane;

/// <summary>A side that characters can belong to.</summary>
public partial class Faction : BaseGameData
{
    /// <summary>Nobody can choose it.</summary>
    public bool isLocked;

    /// <summary>What its members have from it.</summary>
    public Buff buff;

    private CalculatedBuff? cacheBuff;

    public bool IsLocked { get => isLocked; set => isLocked = value; }

    public Buff Buff { get => buff; set => buff = value; }

    public CalculatedBuff CacheBuff => cacheBuff ??= new CalculatedBuff(buff, 1);
}
