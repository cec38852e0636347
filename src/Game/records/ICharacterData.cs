/*
 * Declares what every character offers and, through CharacterValue, which places its values take
 * on the wire and in files. The places are shared with IPlayerCharacterData: together the two
 * interfaces use Sent 1 to 62 and Saved 1 to 57, each once, so a new value needs a number that
 * neither has. Members without the attribute, such as Title, take no place.
 */
namespace Torvane;

/// <summary>A character, whether it is a plain record or lives in the world.</summary>
public partial interface ICharacterData
{
    void Dispose();

    /// <summary>The vehicle that it rides as a passenger.</summary>
    IVehicleEntity? PassengingVehicleEntity { get; }

    [CharacterValue(Sent = 1, Saved = 1)] string Id { get; set; }
    [CharacterValue(Sent = 2, Saved = 2)] int DataId { get; set; }
    [CharacterValue(Sent = 3, Saved = 3)] int EntityId { get; set; }
    /// <summary>
    /// The two numberings part here: UserId has Sent 4 but no place in files, so the name is sixth
    /// on the wire and fifth in files.
    /// </summary>
    [CharacterValue(Sent = 6, Saved = 5)] string CharacterName { get; set; }

    /// <summary>A second name for the character's name.</summary>
    string Title { get; set; }

    [CharacterValue(Sent = 7, Saved = 6)] int Level { get; set; }
    [CharacterValue(Sent = 8, Saved = 7)] int Exp { get; set; }
    [CharacterValue(Sent = 9, Saved = 8)] int CurrentHp { get; set; }
    [CharacterValue(Sent = 10, Saved = 9)] int CurrentMp { get; set; }
    [CharacterValue(Sent = 11, Saved = 10)] int CurrentStamina { get; set; }
    [CharacterValue(Sent = 12, Saved = 11)] int CurrentFood { get; set; }
    [CharacterValue(Sent = 13, Saved = 12)] int CurrentWater { get; set; }
    /// <summary>
    /// The places in files follow those of older values, and IsOptional lets files without them
    /// still be read.
    /// </summary>
    [CharacterValue(Sent = 29, Saved = 34, IsOptional = true)] int IconDataId { get; set; }
    [CharacterValue(Sent = 30, Saved = 35, IsOptional = true)] int FrameDataId { get; set; }
    [CharacterValue(Sent = 31, Saved = 36, IsOptional = true)] int TitleDataId { get; set; }
    [CharacterValue(Sent = 5, Saved = 4, IsOptional = true)] int FactionId { get; set; }

    /// <summary>Which of the weapon sets is in use.</summary>
    [CharacterValue(Sent = 61, Saved = 13, IsOptional = true)] byte EquipWeaponSet { get; set; }

    // Assigning a list copies its entries; those that are there give way.
    [CharacterValue(Sent = 62, Saved = 14, IsOptional = true, Flag = "withEquipWeapons")] IList<EquipWeapons> SelectableWeaponSets { get; set; }
    /// <summary>
    /// Has no Sent, so it is neither sent nor copied. CharacterData writes it into the set that
    /// EquipWeaponSet selects, and its place 47 lies behind both that index (13) and the sets (14).
    /// </summary>
    [CharacterValue(Saved = 47)] EquipWeapons EquipWeapons { get; set; }
    [CharacterValue(Sent = 41, Saved = 15)] IList<CharacterAttribute> Attributes { get; set; }
    [CharacterValue(Sent = 43, Saved = 16)] IList<CharacterSkill> Skills { get; set; }
    [CharacterValue(Sent = 44, Saved = 17)] IList<CharacterSkillUsage> SkillUsages { get; set; }
    /// <summary>
    /// Wire and file order differ: buffs come before skills on the wire (42, 43) but after them in
    /// files (18, 16).
    /// </summary>
    [CharacterValue(Sent = 42, Saved = 18)] IList<CharacterBuff> Buffs { get; set; }
    [CharacterValue(Sent = 46, Saved = 19)] IList<CharacterItem> EquipItems { get; set; }
    [CharacterValue(Sent = 47, Saved = 20)] IList<CharacterItem> NonEquipItems { get; set; }
    [CharacterValue(Sent = 48, Saved = 21)] IList<CharacterItem> StorageItems { get; set; }
    [CharacterValue(Sent = 45, Saved = 22)] IList<CharacterSummon> Summons { get; set; }
}
