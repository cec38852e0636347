/*
 * Passes the bonuses of each kind of source, such as items, sets, buffs, summons and skills, to an
 * IIncreasesReceiver. Each overload first checks that its source exists and applies, then calls
 * Add once for every set of increases it has. The receiver decides whether to sum them or hand
 * them on, so a missing source simply adds nothing.
 */
namespace Torvane;

// Everything that can make a character stronger hands over what it gives. Receivers may not change the tables.
public static partial class CharacterDataExtensions
{
    public static void GetBuffs(this CharacterItem? data, IIncreasesReceiver increases)
    {
        if (data.IsEmptySlot() || data!.GetEquipmentItem() is null)
            return;
        increases.Add(data.GetBuff());
        // Sockets hold item ids. Ids that are unknown or belong to something other than a socket
        // enhancer are passed over.
        foreach (var socket in data.Sockets)
        {
            if (GameInstance.Items.TryGetValue(socket, out var item) && item.IsSocketEnhancer())
                (item as ISocketEnhancerItem).GetBuffs(increases);
        }
    }

    public static void GetBuffs(this ISocketEnhancerItem? data, IIncreasesReceiver increases)
    {
        // Also covers the cast in the item overload, which gives null for an item that doesn't
        // implement the interface.
        if (data.Exists())
            increases.Add(data.CacheSocketEnhanceEffect);
    }

    public static void GetBuffs(this EquipmentSet? data, int setAmount, IIncreasesReceiver increases)
    {
        if (!data.Exists())
            return;
        var effects = data.CacheEffects;
        // Set effects pile up: with 3 pieces worn, effects 0, 1 and 2 are all added. Pieces beyond
        // the last effect add nothing more.
        for (var i = 0; i < setAmount && i < effects.Length; i++)
            increases.Add(effects[i]);
    }

    public static void GetBuffs(this CharacterBuff? data, IIncreasesReceiver increases)
    {
        if (!data.IsEmpty())
            increases.Add(data!.GetBuff());
    }

    public static void GetBuffs(this CharacterSummon? data, IIncreasesReceiver increases)
    {
        if (!data.IsEmpty())
            increases.Add(data!.GetBuff());
    }

    public static void GetBuffs(this IVehicleEntity? data, IIncreasesReceiver increases)
    {
        if (data.Exists())
            increases.Add(data.GetBuff());
    }

    public static void GetBuffs(this PlayerTitle? data, IIncreasesReceiver increases)
    {
        if (data.Exists())
            increases.Add(data.CacheBuff);
    }

    public static void GetBuffs(this Faction? data, IIncreasesReceiver increases)
    {
        if (data.Exists())
            increases.Add(data.CacheBuff);
    }

    public static void GetBuffs(this BaseSkill? data, int level, IIncreasesReceiver increases)
    {
        // Only passive skills give a bonus by being known, and level 0 counts as not learnt.
        if (data.Exists() && level > 0 && data.IsPassive)
            increases.Add(data.GetCacheBuff(level));
    }
}
