/*
 * Hands GameInstance the attributes, damage elements and skills that an item's random bonuses can
 * grant. Null arrays are passed on as they are, and a new array of bonuses needs its own line
 * here.
 */
namespace Torvane;

public partial struct ItemRandomBonus
{
    public readonly void PrepareRelatesData()
    {
        GameInstance.AddAttributes(randomAttributeAmounts);
        GameInstance.AddAttributes(randomAttributeAmountRates);
        GameInstance.AddDamageElements(randomResistanceAmounts);
        GameInstance.AddDamageElements(randomArmorAmounts);
        GameInstance.AddDamageElements(randomArmorAmountRates);
        GameInstance.AddDamageElements(randomDamageAmounts);
        GameInstance.AddDamageElements(randomDamageAmountRates);
        GameInstance.AddSkills(randomSkillLevels);
    }
}
