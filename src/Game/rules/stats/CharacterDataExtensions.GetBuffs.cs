namespace Torvane;

// Everything that can make a character stronger hands over what it gives.
public static partial class CharacterDataExtensions
{
    internal static void GetBuffs(this CharacterItem? data, StatIncreases increases)
    {
        if (data.IsEmptySlot() || data!.GetEquipmentItem() is null)
            return;
        increases.Add(data.GetBuff());
        foreach (var socket in data.Sockets)
        {
            if (GameInstance.Items.TryGetValue(socket, out var item) && item.IsSocketEnhancer())
                increases.Add(((ISocketEnhancerItem)item).CacheSocketEnhanceEffect);
        }
    }

    internal static void GetBuffs(this EquipmentSet? data, int setAmount, StatIncreases increases)
    {
        if (!data.Exists())
            return;
        var effects = data.CacheEffects;
        for (var i = 0; i < setAmount && i < effects.Length; i++)
            increases.Add(effects[i]);
    }

    internal static void GetBuffs(this CharacterBuff? data, StatIncreases increases)
    {
        if (!data.IsEmpty())
            increases.Add(data!.GetBuff());
    }

    internal static void GetBuffs(this CharacterSummon? data, StatIncreases increases)
    {
        if (!data.IsEmpty())
            increases.Add(data!.GetBuff());
    }

    internal static void GetBuffs(this IVehicleEntity? data, StatIncreases increases)
    {
        if (data.Exists())
            increases.Add(data.GetBuff());
    }

    internal static void GetBuffs(this PlayerTitle? data, StatIncreases increases)
    {
        if (data.Exists())
            increases.Add(data.CacheBuff);
    }

    internal static void GetBuffs(this Faction? data, StatIncreases increases)
    {
        if (data.Exists())
            increases.Add(data.CacheBuff);
    }

    internal static void GetBuffs(this BaseSkill? data, int level, StatIncreases increases)
    {
        if (data.Exists() && level > 0 && data.IsPassive)
            increases.Add(data.GetCacheBuff(level));
    }
}
