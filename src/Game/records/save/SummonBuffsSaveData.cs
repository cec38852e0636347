/*
 * Keeps the buffs of a character's summons in a file next to the character's own. Collect copies
 * them from the living creatures into a flat list, which SavePersistentData writes in the
 * background. LoadPersistentData reads it back through the same Forms, so both ends must agree on
 * the names in there.
 */
using Engine.Storage;

namespace Torvane;

/// <summary>The buffs of a character's summons.</summary>
public partial class SummonBuffsSaveData
{
    internal static readonly SaveForms Forms = new SaveForms().AddBuff().Add<SummonBuffsSaveData>(
        "SummonBuffsSaveData",
        (data, to) => to.AddList("summonBuffs", data.summonBuffs),
        (data, from) =>
        {
            data.summonBuffs = from.GetList<CharacterBuff>("summonBuffs");
            return data;
        });

    public List<CharacterBuff> summonBuffs = [];

    /// <summary>Their ids say whose they are: the place of the summon, and their own.</summary>
    public static List<CharacterBuff> Collect(IList<CharacterSummon> summons)
    {
        var found = new List<CharacterBuff>();
        for (var i = 0; i < summons.Count; i++)
        {
            // A summon without a living creature is skipped but still uses up its number, so ids
            // keep pointing at the place in the list: the first buff of the third summon is "2_0"
            // even if the second is gone.
            if (summons[i]?.CacheEntity is not { } creature || !creature.Exists())
                continue;
            for (var j = 0; j < creature.Buffs.Count; j++)
            {
                var buff = creature.Buffs[j];
                found.Add(new CharacterBuff
                {
                    id = $"{i}_{j}",
                    type = buff.type,
                    dataId = buff.dataId,
                    level = buff.level,
                    buffRemainsDuration = buff.buffRemainsDuration
                });
            }
        }
        return found;
    }

    public void SavePersistentData(string id) => SaveFile.Write(GetPath(id), this, Forms).Forget();

    /// <summary>A file that can't be read throws a <see cref="SaveException"/> and is kept.</summary>
    public void LoadPersistentData(string id)
    {
        // Emptied first, so that a missing file leaves no buffs of an earlier load behind.
        summonBuffs.Clear();
        if (SaveFile.TryRead<SummonBuffsSaveData>(GetPath(id), Forms, out var saved))
            summonBuffs = saved.summonBuffs;
    }

    /// <summary>
    /// The character loader skips file names that contain "_summon_buffs"; another ending would
    /// make it read these as characters.
    /// </summary>
    private static string GetPath(string id) => AppFolders.DataFile($"{id}_summon_buffs.sav");
}
