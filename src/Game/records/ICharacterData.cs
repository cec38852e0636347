namespace Torvane;

/// <summary>A character, whether it is a plain record or lives in the world.</summary>
public partial interface ICharacterData
{
    void Dispose();

    /// <summary>The vehicle that it rides as a passenger.</summary>
    IVehicleEntity? PassengingVehicleEntity { get; }

    string Id { get; set; }
    int DataId { get; set; }
    int EntityId { get; set; }
    string CharacterName { get; set; }

    /// <summary>A second name for the character's name.</summary>
    string Title { get; set; }

    int Level { get; set; }
    int Exp { get; set; }
    int CurrentHp { get; set; }
    int CurrentMp { get; set; }
    int CurrentStamina { get; set; }
    int CurrentFood { get; set; }
    int CurrentWater { get; set; }
    int IconDataId { get; set; }
    int FrameDataId { get; set; }
    int TitleDataId { get; set; }
    int FactionId { get; set; }

    /// <summary>Which of the weapon sets is in use.</summary>
    byte EquipWeaponSet { get; set; }

    // Assigning a list copies its entries; those that are there give way.
    IList<EquipWeapons> SelectableWeaponSets { get; set; }
    EquipWeapons EquipWeapons { get; set; }
    IList<CharacterAttribute> Attributes { get; set; }
    IList<CharacterSkill> Skills { get; set; }
    IList<CharacterSkillUsage> SkillUsages { get; set; }
    IList<CharacterBuff> Buffs { get; set; }
    IList<CharacterItem> EquipItems { get; set; }
    IList<CharacterItem> NonEquipItems { get; set; }
    IList<CharacterItem> StorageItems { get; set; }
    IList<CharacterSummon> Summons { get; set; }
}
