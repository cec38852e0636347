/*
 * Finds entries of character lists by walking them from the front and comparing keys: an id, a
 * dataId, a hashed key, or a type together with one of these. When several entries fit, the
 * IndexOf methods give the one with the lowest index, and IndexesOf gives them all. An empty list
 * gives -1, or no indexes. Callers such as GetValue and SetValue test the result for being at
 * least 0 before they use it as an index.
 */
namespace Torvane;

// The first entry that fits, or -1. The lists are short, so they are walked; in loops of their own, because this runs often.
public static partial class CharacterRelatesDataExtensions
{
    /// <summary>
    /// IsEmptySlot also accepts null entries, entries with an amount below 1 and items the game
    /// doesn't know, so the slot found may still hold an object.
    /// </summary>
    public static int IndexOfEmptyItemSlot(this IList<CharacterItem> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].IsEmptySlot())
                return i;
        }
        return -1;
    }

    /// <summary>
    /// These are extensions beside the IndexOf that IList has itself: an argument of the entry type
    /// goes to that one, a string or a number comes here.
    /// </summary>
    public static int IndexOf(this IList<CharacterItem> list, string id)
    {
        for (var i = 0; i < list.Count; i++)
        {
            // A null or empty id finds nothing, even if an entry has an empty id too.
            if (!string.IsNullOrEmpty(id) && list[i].id == id)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Several entries can share a dataId, for example two stacks of one item; only the first is
    /// found. Unlike an empty id, 0 is searched for like any other number.
    /// </summary>
    public static int IndexOf(this IList<CharacterItem> list, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterAttribute> list, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterSkill> list, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterCurrency> list, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterQuest> list, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterHotkey> list, string hotkeyId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            // Guards against an empty key in the same way as the search for items by id, so such a
            // call gives -1.
            if (!string.IsNullOrEmpty(hotkeyId) && list[i].hotkeyId == hotkeyId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterBuff> list, BuffType type, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            // Both must match: the same dataId under another BuffType is a different buff.
            if (list[i].type == type && list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// The indexes come in ascending order and hold only while the list stays as it is. To remove
    /// entries 1 and 3, start with 3; removing 1 first would move the other to 2.
    /// </summary>
    public static List<int> IndexesOf(this IList<CharacterBuff> list, BuffType type, int dataId)
    {
        var indexes = new List<int>();
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].type == type && list[i].dataId == dataId)
                indexes.Add(i);
        }
        return indexes;
    }

    public static int IndexOf(this IList<CharacterSkillUsage> list, SkillUsageType type, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].type == type && list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterSummon> list, uint objectId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].objectId == objectId)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Takes the first summon of the type, whatever its dataId; the overload with a dataId narrows
    /// the search.
    /// </summary>
    public static int IndexOf(this IList<CharacterSummon> list, SummonType type)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].type == type)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterSummon> list, SummonType type, int dataId)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].type == type && list[i].dataId == dataId)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Compares hashes only, so two names with the same hash would share one entry.
    /// </summary>
    public static int IndexOf(this IList<CharacterDataBoolean> list, int hashedKey)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].hashedKey == hashedKey)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterDataInt32> list, int hashedKey)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].hashedKey == hashedKey)
                return i;
        }
        return -1;
    }

    public static int IndexOf(this IList<CharacterDataFloat32> list, int hashedKey)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].hashedKey == hashedKey)
                return i;
        }
        return -1;
    }
}
