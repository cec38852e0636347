/*
 * Keeps the visible effects in step with the buffs a character has. SetBuffs compares the keys
 * already cached with those the new list asks for, creates what is new, leaves what stays and ends
 * what nobody asked for. The cache is that of Main, so models that share a Main share their
 * effects.
 */
namespace Torvane;

/// <summary>Effects that last as long as buffs do. What several buffs have in common is shown once.</summary>
public abstract partial class BaseCharacterModel
{
    private readonly Dictionary<string, List<GameEffect>> cacheEffects = [];
    private readonly List<string> _tempAddingKeys = [];
    private readonly List<string> _tempCachedKeys = [];

    public IList<CharacterBuff>? Buffs { get; protected set; }

    public Dictionary<string, List<GameEffect>> CacheEffects => Main.cacheEffects;

    public virtual void SetBuffs(IList<CharacterBuff>? buffs)
    {
        Buffs = buffs;
        _tempAddingKeys.Clear();
        _tempCachedKeys.Clear();
        // A copy of the keys, because the last loop removes entries from the cache itself.
        _tempCachedKeys.AddRange(CacheEffects.Keys);
        foreach (var entry in buffs ?? [])
        {
            var buff = entry.GetBuff().GetBuff();
            Keep(entry.GetKey() ?? "", buff.effects);
            switch (buff.ailment)
            {
                case AilmentPresets.Stun:
                    Keep("Stun", CurrentGameInstance.StunEffects);
                    break;
                case AilmentPresets.Mute:
                    Keep("Mute", CurrentGameInstance.MuteEffects);
                    break;
                case AilmentPresets.Freeze:
                    Keep("Freeze", CurrentGameInstance.FreezeEffects);
                    break;
            }
        }
        foreach (var key in _tempCachedKeys)
        {
            if (!_tempAddingKeys.Contains(key))
                DestroyCacheEffect(key);
        }
    }

    public void InstantiateBuffEffect(string buffId, GameEffect[]? buffEffects)
    {
        if (buffEffects is { Length: > 0 })
            CreateCacheEffect(buffId, InstantiateEffect(buffEffects));
    }

    public void CreateCacheEffect(string buffId, List<GameEffect>? effects)
    {
        if (effects is not null)
            CacheEffects.TryAdd(buffId, effects);
    }

    public void DestroyCacheEffect(string? buffId)
    {
        if (!string.IsNullOrEmpty(buffId) && CacheEffects.Remove(buffId, out var effects))
            End(effects);
    }

    public void DestroyCacheEffects()
    {
        foreach (var effects in CacheEffects.Values)
            End(effects);
        CacheEffects.Clear();
    }

    /// <summary>
    /// Two buffs that both stun ask for "Stun" twice: the first call creates the effects and notes
    /// the key as cached, the second just marks it as wanted.
    /// </summary>
    private void Keep(string key, GameEffect[]? effects)
    {
        if (!_tempCachedKeys.Contains(key))
        {
            InstantiateBuffEffect(key, effects);
            // Noted even if there was nothing to create, so the key isn't tried again in this
            // pass.
            _tempCachedKeys.Add(key);
        }
        _tempAddingKeys.Add(key);
    }

    // One that ran out may belong to somebody else by now.
    private void End(List<GameEffect> effects)
    {
        foreach (var effect in effects)
        {
            // An effect that follows nothing, or something outside this character's hierarchy, is
            // left alone.
            if (effect.Exists() && effect.FollowingTarget?.Root == Transform.Root)
                effect.DestroyEffect();
        }
    }
}
