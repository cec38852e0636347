/*
 * Holds a title's lock mark and the buff it gives.
 */
namespace Torvane;

public partial class PlayerTitle : BaseGameData
{
    public bool isLocked;

    /// <summary>Always worth its first level.</summary>
    public Buff buff;

    private CalculatedBuff? _cacheBuff;

    public bool IsLocked { get => isLocked; set => isLocked = value; }

    public Buff Buff { get => buff; set => buff = value; }

    /// <summary>
    /// Worked out at first use from the buff as it then is, and kept.
    /// </summary>
    public CalculatedBuff CacheBuff => _cacheBuff ??= new CalculatedBuff(buff, 1);
}
