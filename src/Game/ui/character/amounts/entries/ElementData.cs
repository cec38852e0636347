/*
 * Pairs a damage element with its figure, as the Data of the single-entry classes. The views'
 * FillEntry methods create the armor, resistance and damage pairs.
 */
namespace Torvane;

/// <summary>
/// The constructor sets both fields, but a default value has no element, and entries read its
/// title.
/// </summary>
public struct UIArmorAmountData(DamageElement damageElement, float amount)
{
    public DamageElement damageElement = damageElement;
    public float amount = amount;
}

public struct UIResistanceAmountData(DamageElement damageElement, float amount)
{
    public DamageElement damageElement = damageElement;

    /// <summary>1 resists everything.</summary>
    public float amount = amount;
}

public struct UIDamageElementAmountData(DamageElement damageElement, MinMaxFloat amount)
{
    public DamageElement damageElement = damageElement;
    public MinMaxFloat amount = amount;
}

public struct UIDamageElementInflictionData(DamageElement damageElement, float infliction)
{
    public DamageElement damageElement = damageElement;

    /// <summary>1 is the whole damage.</summary>
    public float infliction = infliction;
}
