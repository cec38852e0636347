namespace Torvane;

/// <summary>A side that characters can belong to.</summary>
public partial class Faction : BaseGameData
{
    /// <summary>Nobody can choose it.</summary>
    public bool isLocked;

    /// <summary>What its members have from it.</summary>
    public Buff buff;

    private CalculatedBuff? cacheBuff;

    public CalculatedBuff CacheBuff => cacheBuff ??= new CalculatedBuff(buff, 1);
}
