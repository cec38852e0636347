/*
 * Copies lists of character entries by cloning entry after entry into a new list. For each entry
 * type there is a pair of methods: one fills whatever list type the caller names as TList, the
 * other calls it with List as the type. All of them end in the private Copy, which walks the
 * source and adds what the given lambda returns. The source list itself is only read.
 */
namespace Torvane;

// Copies of whole lists, of any kind of list or an ordinary one.
public static partial class CharacterRelatesDataExtensions
{
    /// <summary>
    /// The caller names the list type, which needs a public parameterless constructor, and gets it
    /// back as that type. The generateNewId flag is handed on to each entry's own Clone, which
    /// decides what becomes of the ids.
    /// </summary>
    public static TList Clone<TList>(this IList<EquipWeapons> src, bool generateNewId = false) where TList : IList<EquipWeapons>, new() =>
        Copy(src, new TList(), entry => entry.Clone(generateNewId));

    /// <summary>
    /// Naming the type argument picks the generic method above, so this call doesn't end in itself.
    /// </summary>
    public static List<EquipWeapons> Clone(this IList<EquipWeapons> src, bool generateNewId = false) => src.Clone<List<EquipWeapons>>(generateNewId);

    /// <summary>
    /// A list with change events can be the target too: it is new here and nobody has subscribed
    /// yet, so filling it notifies no one.
    /// </summary>
    public static TList Clone<TList>(this IList<CharacterItem> src, bool generateNewId = false) where TList : IList<CharacterItem>, new() =>
        Copy(src, new TList(), entry => entry.Clone(generateNewId));

    public static List<CharacterItem> Clone(this IList<CharacterItem> src, bool generateNewId = false) => src.Clone<List<CharacterItem>>(generateNewId);

    public static TList Clone<TList>(this IList<CharacterBuff> src, bool generateNewId = false) where TList : IList<CharacterBuff>, new() =>
        Copy(src, new TList(), entry => entry.Clone(generateNewId));

    public static List<CharacterBuff> Clone(this IList<CharacterBuff> src, bool generateNewId = false) => src.Clone<List<CharacterBuff>>(generateNewId);

    public static TList Clone<TList>(this IList<CharacterSummon> src, bool generateNewId = false) where TList : IList<CharacterSummon>, new() =>
        Copy(src, new TList(), entry => entry.Clone(generateNewId));

    public static List<CharacterSummon> Clone(this IList<CharacterSummon> src, bool generateNewId = false) => src.Clone<List<CharacterSummon>>(generateNewId);

    /// <summary>
    /// From here on the entry types are cloned without a choice about ids, so there is no flag to
    /// pass.
    /// </summary>
    public static TList Clone<TList>(this IList<CharacterAttribute> src) where TList : IList<CharacterAttribute>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterAttribute> Clone(this IList<CharacterAttribute> src) => src.Clone<List<CharacterAttribute>>();

    public static TList Clone<TList>(this IList<CharacterSkill> src) where TList : IList<CharacterSkill>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterSkill> Clone(this IList<CharacterSkill> src) => src.Clone<List<CharacterSkill>>();

    public static TList Clone<TList>(this IList<CharacterSkillUsage> src) where TList : IList<CharacterSkillUsage>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterSkillUsage> Clone(this IList<CharacterSkillUsage> src) => src.Clone<List<CharacterSkillUsage>>();

    public static TList Clone<TList>(this IList<CharacterHotkey> src) where TList : IList<CharacterHotkey>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterHotkey> Clone(this IList<CharacterHotkey> src) => src.Clone<List<CharacterHotkey>>();

    public static TList Clone<TList>(this IList<CharacterQuest> src) where TList : IList<CharacterQuest>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterQuest> Clone(this IList<CharacterQuest> src) => src.Clone<List<CharacterQuest>>();

    public static TList Clone<TList>(this IList<CharacterCurrency> src) where TList : IList<CharacterCurrency>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterCurrency> Clone(this IList<CharacterCurrency> src) => src.Clone<List<CharacterCurrency>>();

    /// <summary>
    /// The three kinds of custom values have separate overloads, because their entry types differ
    /// and each lambda binds to the Clone of its own type.
    /// </summary>
    public static TList Clone<TList>(this IList<CharacterDataBoolean> src) where TList : IList<CharacterDataBoolean>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterDataBoolean> Clone(this IList<CharacterDataBoolean> src) => src.Clone<List<CharacterDataBoolean>>();

    public static TList Clone<TList>(this IList<CharacterDataInt32> src) where TList : IList<CharacterDataInt32>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterDataInt32> Clone(this IList<CharacterDataInt32> src) => src.Clone<List<CharacterDataInt32>>();

    public static TList Clone<TList>(this IList<CharacterDataFloat32> src) where TList : IList<CharacterDataFloat32>, new() =>
        Copy(src, new TList(), entry => entry.Clone());

    public static List<CharacterDataFloat32> Clone(this IList<CharacterDataFloat32> src) => src.Clone<List<CharacterDataFloat32>>();

    /// <summary>
    /// Takes the clone step as a delegate, so that one loop serves entry types whose Clone methods
    /// have different parameters. The lambda also carries the caller's generateNewId along.
    /// </summary>
    private static TList Copy<T, TList>(IList<T> src, TList copy, Func<T, T> clone) where TList : IList<T>
    {
        // Order and count stay as in the source: entries A, B, A give three clones in that order,
        // and an empty source gives an empty list. A null source throws here.
        foreach (var entry in src)
            copy.Add(clone(entry));
        return copy;
    }
}
