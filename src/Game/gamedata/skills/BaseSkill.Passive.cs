namespace Torvane;

public abstract partial class BaseSkill
{
    private readonly Dictionary<int, CalculatedBuff> _cacheBuffs = [];

    /// <summary>Its buff at a level, worked out once: everybody who knows a passive skill reads it with each change.</summary>
    public CalculatedBuff GetCacheBuff(int level)
    {
        if (!_cacheBuffs.TryGetValue(level, out var buff))
            _cacheBuffs.Add(level, buff = new CalculatedBuff(Buff, level));
        return buff;
    }
}
