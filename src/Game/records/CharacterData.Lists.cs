/*
 * Holds the lists that belong to a character and ties nearly all of them to the stat calculation.
 * A NotifiableList is made on first read by Get, which subscribes List_ListChanged, so that a
 * change in the list marks the caches. Setters go through the getter and then Replace, which
 * refills the existing list and so keeps the subscription. Dispose unhooks the handlers and
 * removes the caches.
 */
namespace Torvane;

public partial class CharacterData
{
    private NotifiableList<EquipWeapons>? _selectableEquipWeapons;
    private NotifiableList<CharacterAttribute>? _attributes;
    private NotifiableList<CharacterSkill>? _skills;
    /// <summary>
    /// A plain List raises no event, so adding or removing a skill usage doesn't mark the caches,
    /// unlike changes in the lists around it.
    /// </summary>
    private List<CharacterSkillUsage>? _skillUsages;
    private NotifiableList<CharacterBuff>? _buffs;
    private NotifiableList<CharacterItem>? _equipItems;
    private NotifiableList<CharacterItem>? _nonEquipItems;
    private NotifiableList<CharacterItem>? _storageItems;
    private NotifiableList<CharacterSummon>? _summons;

    public IList<EquipWeapons> SelectableWeaponSets
    {
        get => Get(ref _selectableEquipWeapons);
        set => Replace(SelectableWeaponSets, value);
    }

    public IList<CharacterAttribute> Attributes { get => Get(ref _attributes); set => Replace(Attributes, value); }

    public IList<CharacterSkill> Skills { get => Get(ref _skills); set => Replace(Skills, value); }

    public IList<CharacterSkillUsage> SkillUsages { get => _skillUsages ??= []; set => Replace(SkillUsages, value); }

    public IList<CharacterBuff> Buffs { get => Get(ref _buffs); set => Replace(Buffs, value); }

    public IList<CharacterItem> EquipItems { get => Get(ref _equipItems); set => Replace(EquipItems, value); }

    public IList<CharacterItem> NonEquipItems { get => Get(ref _nonEquipItems); set => Replace(NonEquipItems, value); }

    public IList<CharacterItem> StorageItems { get => Get(ref _storageItems); set => Replace(StorageItems, value); }

    public IList<CharacterSummon> Summons { get => Get(ref _summons); set => Replace(Summons, value); }

    /// <summary>Lets go of the lists and of the calculated stats.</summary>
    public void Dispose()
    {
        Drop(ref _selectableEquipWeapons);
        Drop(ref _attributes);
        Drop(ref _skills);
        Drop(ref _buffs);
        Drop(ref _equipItems);
        Drop(ref _nonEquipItems);
        Drop(ref _storageItems);
        Drop(ref _summons);
        this.RemoveCaches();
    }

    private NotifiableList<T> Get<T>(ref NotifiableList<T>? list)
    {
        if (list is null)
        {
            list = [];
            list.ListChanged += List_ListChanged;
        }
        return list;
    }

    /// <summary>
    /// Unhooking matters while somebody still holds the list: later changes to it no longer mark
    /// this character. Reading the property afterwards makes a new, empty list with a handler of
    /// its own.
    /// </summary>
    private void Drop<T>(ref NotifiableList<T>? list)
    {
        if (list is not null)
            list.ListChanged -= List_ListChanged;
        list = null;
    }

    private void List_ListChanged<T>(NotifiableList<T> sender, NotifiableListAction action, int index) => this.MarkToMakeCaches();

    /// <summary>
    /// Refills in place rather than swapping the object, so the handler stays and references taken
    /// from the getter earlier show the new entries.
    /// </summary>
    private static void Replace<T>(IList<T> list, IEnumerable<T> value)
    {
        // The given sequence may be the list itself.
        T[] entries = [.. value];
        list.Clear();
        foreach (var entry in entries)
            list.Add(entry);
    }
}
