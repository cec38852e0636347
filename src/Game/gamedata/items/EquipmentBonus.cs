/*
 * Groups flat bonuses with rates for stats, attributes, armors and damages; resistances and skills
 * have no rate, and the arrays may be null.
 */
namespace Torvane;

public partial struct EquipmentBonus
{
    public CharacterStats stats;
    public CharacterStats statsRate;
    public AttributeAmount[]? attributes;
    public AttributeAmount[]? attributesRate;
    public ResistanceAmount[]? resistances;
    public ArmorAmount[]? armors;
    public ArmorAmount[]? armorsRate;
    public DamageAmount[]? damages;
    public DamageAmount[]? damagesRate;
    public SkillLevel[]? skills;
}
