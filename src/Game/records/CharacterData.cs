/*
 * Stores a character's plain values and settles which of them reach the stats. Setters with a
 * backing field call MarkToMakeCaches after storing, while auto-properties such as Exp and
 * CurrentHp change without it. EquipWeapons has no storage of its own: it is a view on the entry
 * of SelectableWeaponSets that EquipWeaponSet selects.
 */
namespace Torvane;

/// <summary>What every character has. Whatever its stats depend on marks them for a new calculation when it changes.</summary>
public partial class CharacterData : ICharacterData
{
    private int _dataId;
    private int _entityId;
    private int _level;
    private byte _equipWeaponSet;
    private int _titleDataId;
    private int _factionId;

    public string Id { get; set; } = "";

    public int DataId
    {
        get => _dataId;
        set
        {
            _dataId = value;
            // Marks on assignment even if the number stays the same; the other marking setters do
            // likewise.
            this.MarkToMakeCaches();
        }
    }

    public int EntityId
    {
        get => _entityId;
        set
        {
            _entityId = value;
            this.MarkToMakeCaches();
        }
    }

    public string CharacterName { get; set; } = "";

    public string Title { get => CharacterName; set => CharacterName = value; }

    public int Level
    {
        get => _level;
        set
        {
            _level = value;
            this.MarkToMakeCaches();
        }
    }

    public int Exp { get; set; }
    public int CurrentHp { get; set; }
    public int CurrentMp { get; set; }
    public int CurrentStamina { get; set; }
    public int CurrentFood { get; set; }
    public int CurrentWater { get; set; }
    public int IconDataId { get; set; }
    public int FrameDataId { get; set; }

    public int TitleDataId
    {
        get => _titleDataId;
        set
        {
            _titleDataId = value;
            this.MarkToMakeCaches();
        }
    }

    public int FactionId
    {
        get => _factionId;
        set
        {
            _factionId = value;
            this.MarkToMakeCaches();
        }
    }

    public byte EquipWeaponSet
    {
        get => _equipWeaponSet;
        set
        {
            _equipWeaponSet = value;
            this.MarkToMakeCaches();
        }
    }

    public EquipWeapons EquipWeapons
    {
        // With index 2 and two sets, 2 < 2 fails and the caller gets a new object that isn't in
        // the list, so changes to it are lost unless it is assigned back.
        get => EquipWeaponSet < SelectableWeaponSets.Count ? SelectableWeaponSets[EquipWeaponSet] : new EquipWeapons();
        set
        {
            // Must come first: an IList doesn't grow by index, so the entry has to exist before it
            // can be assigned.
            this.FillWeaponSetsIfNeeded(EquipWeaponSet);
            SelectableWeaponSets[EquipWeaponSet] = value;
        }
    }

    public IVehicleEntity? PassengingVehicleEntity => null;
}
