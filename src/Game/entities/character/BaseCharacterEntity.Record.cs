/*
 * Holds the character's state in sync fields and lists and shows it through properties. Single
 * values pass straight through to their field, except Pitch, which is converted on the way. List
 * getters hand out the live sync list, so a change made through them changes the record itself,
 * while list setters go through Replace, which copies the entries over. EquipItems also cleans the
 * given list first, and EquipWeapons is a view of the one weapon set that EquipWeaponSet selects.
 */
using Engine.Net;

namespace Torvane;

/// <summary>The character's record, as everybody sees it.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// These objects are readonly and stay the same for the entity's life; assigning to a property
    /// changes their contents only.
    /// </summary>
    protected readonly SyncField<string> id = new();
    protected readonly SyncField<int> level = new();
    protected readonly SyncField<int> exp = new();
    protected readonly SyncField<int> currentMp = new();
    protected readonly SyncField<int> currentStamina = new();
    protected readonly SyncField<int> currentFood = new();
    protected readonly SyncField<int> currentWater = new();
    protected readonly SyncField<byte> equipWeaponSet = new();
    protected readonly SyncField<bool> isWeaponsSheathed = new();
    /// <summary>
    /// Counts ten-thousandths of a full turn, so one step is 0.036 degrees.
    /// </summary>
    protected readonly SyncField<ushort> pitch = new();
    protected readonly SyncFieldAimPosition aimPosition = new();
    protected readonly SyncField<uint> targetEntityId = new();
    protected readonly SyncListEquipWeapons selectableWeaponSets = new();
    protected readonly SyncListCharacterAttribute attributes = new();
    protected readonly SyncListCharacterSkill skills = new();
    protected readonly SyncListCharacterSkillUsage skillUsages = new();
    protected readonly SyncListCharacterBuff buffs = new();
    protected readonly SyncListCharacterItem equipItems = new();
    protected readonly SyncListCharacterItem nonEquipItems = new();
    protected readonly SyncListCharacterItem storageItems = new();
    protected readonly SyncListCharacterSummon summons = new();

    public abstract int DataId { get; set; }

    /// <summary>
    /// Kept in syncTitle, so the name and the entity's title are one value.
    /// </summary>
    public string CharacterName
    {
        get => syncTitle.Value;
        set
        {
            syncTitle.Value = value;
            // Who is only shown, as on the page where he is made, wears the colour of his name, too.
            if (!Identity.IsSpawned)
                onCharacterNameChange?.Invoke(value);
        }
    }

    public string Id
    {
        get => id.Value;
        set => id.Value = value;
    }

    public int Level
    {
        get => level.Value;
        set => level.Value = value;
    }

    public int Exp
    {
        get => exp.Value;
        set => exp.Value = value;
    }

    public int CurrentMp
    {
        get => currentMp.Value;
        set => currentMp.Value = value;
    }

    public int CurrentStamina
    {
        get => currentStamina.Value;
        set => currentStamina.Value = value;
    }

    public int CurrentFood
    {
        get => currentFood.Value;
        set => currentFood.Value = value;
    }

    public int CurrentWater
    {
        get => currentWater.Value;
        set => currentWater.Value = value;
    }

    /// <summary>
    /// An index into selectableWeaponSets that isn't checked here; it may point past the end, which
    /// EquipWeapons copes with.
    /// </summary>
    public byte EquipWeaponSet
    {
        get => equipWeaponSet.Value;
        set => equipWeaponSet.Value = value;
    }

    public bool IsWeaponsSheathed
    {
        get => isWeaponsSheathed.Value;
        set => isWeaponsSheathed.Value = value;
    }

    /// <summary>
    /// This and the next three are plain properties with no sync field behind them here; being
    /// virtual, they can be stored otherwise by a derived class.
    /// </summary>
    public virtual int IconDataId { get; set; }

    public virtual int FrameDataId { get; set; }

    public virtual int TitleDataId { get; set; }

    public virtual int FactionId { get; set; }

    /// <summary>Degrees; it travels in 16 bits.</summary>
    public float Pitch
    {
        get => pitch.Value * 0.0001f * 360;
        // Brings the angle into one positive turn before scaling, since a ushort can't hold a
        // negative one: -30 becomes 330, is stored as 9166 and is read back as about 329.98. The
        // cast cuts the fraction off.
        set => pitch.Value = (ushort)((value - 360 * MathF.Floor(value / 360)) / 360 * 10000);
    }

    public AimPosition AimPosition
    {
        get => aimPosition.Value;
        set => aimPosition.Value = value;
    }

    public IList<EquipWeapons> SelectableWeaponSets
    {
        get => selectableWeaponSets;
        set => Replace(selectableWeaponSets, value);
    }

    public IList<CharacterAttribute> Attributes
    {
        get => attributes;
        set => Replace(attributes, value);
    }

    public IList<CharacterSkill> Skills
    {
        get => skills;
        set => Replace(skills, value);
    }

    public IList<CharacterSkillUsage> SkillUsages
    {
        get => skillUsages;
        set => Replace(skillUsages, value);
    }

    public IList<CharacterBuff> Buffs
    {
        get => buffs;
        set => Replace(buffs, value);
    }

    /// <summary>Only armour, and of two pieces for one place the later one, also in the list that is given.</summary>
    public IList<CharacterItem> EquipItems
    {
        get => equipItems;
        set
        {
            // Has to run before the copy, so that only cleaned entries reach the sync list. It
            // removes from the caller's list, which must therefore allow removal; an array would
            // throw.
            DropMisplacedArmor(value);
            Replace(equipItems, value);
        }
    }

    public IList<CharacterItem> NonEquipItems
    {
        get => nonEquipItems;
        set => Replace(nonEquipItems, value);
    }

    public IList<CharacterItem> StorageItems
    {
        get => storageItems;
        set => Replace(storageItems, value);
    }

    public IList<CharacterSummon> Summons
    {
        get => summons;
        set => Replace(summons, value);
    }

    public EquipWeapons EquipWeapons
    {
        // For a missing set the result is a fresh object that isn't in the list, so changes to it
        // are lost unless it is assigned back.
        get => EquipWeaponSet < selectableWeaponSets.Count ? selectableWeaponSets[EquipWeaponSet] : new EquipWeapons();
        set
        {
            // Makes sure that the selected set exists, because the indexer below can't add one.
            this.FillWeaponSetsIfNeeded(EquipWeaponSet);
            selectableWeaponSets[EquipWeaponSet] = value;
        }
    }

    /// <summary>
    /// Refills the existing list instead of swapping it, so whoever holds the list still sees the
    /// record. A null value throws at the copy, before anything is cleared.
    /// </summary>
    private static void Replace<T>(IList<T> list, IList<T> value)
    {
        var entries = value.ToArray(); // the value may be the list itself
        list.Clear();
        foreach (var entry in entries)
            list.Add(entry);
    }

    /// <summary>
    /// Walks from the end for two reasons: RemoveAt then doesn't shift entries still to be visited,
    /// and the later of two rivals claims the place first. With two helmets for the same position
    /// and slot at 1 and 4, the one at 4 stays.
    /// </summary>
    private static void DropMisplacedArmor(IList<CharacterItem> items)
    {
        var taken = new HashSet<(string, byte)>();
        for (var i = items.Count - 1; i >= 0; i--)
        {
            // The order of the tests matters: Add comes last, so an empty slot or a thing that
            // isn't armour never claims a place. Add returns false if the pair of position and
            // slot index is already taken.
            if (items[i].IsEmptySlot() || items[i].GetArmorItem() is not { } armor || !taken.Add((armor.GetEquipPosition(), items[i].equipSlotIndex)))
                items.RemoveAt(i);
        }
    }
}
