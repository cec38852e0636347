/*
 * Declares the data that a character carries: identity, level, current and highest amounts,
 * appearance, weapons, and lists of skills, buffs, items and summons. No field backs any of it
 * here. DataId is abstract, and the other properties are virtual with accessors that throw
 * NotImplementedException, so a value can be read or written only where a subclass overrides it.
 * BaseMonsterCharacterEntity and BasePlayerCharacterEntity build on this class.
 */
namespace Torvane;

// The record of a living character.
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Abstract, so a concrete class can't compile without one. Monsters take it from their
    /// characterDatabase and ignore writes.
    /// </summary>
    public abstract int DataId { get; set; }

    /// <summary>
    /// An override has to replace both accessors here and below. One that replaces only the getter
    /// inherits the setter, which throws on the first write.
    /// </summary>
    public virtual string Id { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual string CharacterName { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int Level { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int Exp { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// The current amounts and the Max values further down are separate members. Nothing here holds
    /// a current amount between 0 and its maximum, so an override or its caller has to.
    /// </summary>
    public virtual int CurrentHp { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int CurrentMp { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int CurrentStamina { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int CurrentFood { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int CurrentWater { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int IconDataId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int FrameDataId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int TitleDataId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual int FactionId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual byte EquipWeaponSet { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// The lists are typed as IList, so an override may return any implementation, but its type
    /// must stay exactly IList of the same element, since a property with a setter can't change
    /// type when overridden.
    /// </summary>
    public virtual IList<EquipWeapons> SelectableWeaponSets { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual EquipWeapons EquipWeapons { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterAttribute> Attributes { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterSkill> Skills { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterSkillUsage> SkillUsages { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterBuff> Buffs { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterItem> EquipItems { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterItem> NonEquipItems { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterItem> StorageItems { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual IList<CharacterSummon> Summons { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>
    /// Not virtual, unlike the properties: a subclass can't override it, and a call through this
    /// type throws.
    /// </summary>
    public void Dispose() => throw new NotImplementedException();

    /// <summary>
    /// The highest amounts have no setter, so an override has to work them out or return a field of
    /// its own.
    /// </summary>
    public virtual int MaxHp => throw new NotImplementedException();
    public virtual int MaxMp => throw new NotImplementedException();
    public virtual int MaxStamina => throw new NotImplementedException();
    public virtual int MaxFood => throw new NotImplementedException();
    public virtual int MaxWater => throw new NotImplementedException();
}
