/*
 * Adds an armour type and a special ability to defensive equipment. The type supplies the title,
 * and PrepareRelatesData registers it with GameInstance, so a type assigned later, through the
 * property or SetArmorType, isn't registered by that call.
 */
namespace Torvane;

public partial class ArmorItem : BaseDefendEquipmentItem, IArmorItem
{
    public ArmorType? armorType;

    /// <summary>What an artefact or a soul piece lets its wearer do, and how well.</summary>
    public SpecialAbility ability;

    public int abilityValue;

    /// <summary>
    /// Without an existing type the title is empty.
    /// </summary>
    public override string TypeTitle => armorType.Exists() ? armorType.Title : "";

    public override ItemType ItemType => ItemType.Armor;

    public ArmorType? ArmorType { get => armorType; set => armorType = value; }

    public SpecialAbility Ability { get => ability; set => ability = value; }

    public int AbilityValue { get => abilityValue; set => abilityValue = value; }

    public void SetArmorType(ArmorType? newArmorType) => armorType = newArmorType;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddArmorTypes([armorType]);
    }
}
