/*
 * Ties a text to the attribute, currency, skill, item or element whose amount it shows.
 * AmountsView reads Key to index its places; for a null key it takes the view's DefaultKey, and
 * skips the place if that is null too.
 */
namespace Torvane;

public class UIAttributeTextPair : AmountPlace<Attribute>
{
    public Attribute? attribute;

    internal override Attribute? Key => attribute;
}

public class UICurrencyTextPair : AmountPlace<Currency>
{
    public Currency? currency;

    internal override Currency? Key => currency;
}

public class UISkillTextPair : AmountPlace<BaseSkill>
{
    public BaseSkill? skill;

    internal override BaseSkill? Key => skill;
}

public class UIItemTextPair : AmountPlace<BaseItem>
{
    public BaseItem? item;

    internal override BaseItem? Key => item;
}

/// <summary>Without an element it's for physical damage.</summary>
public class ElementTextPair : AmountPlace<DamageElement>
{
    public DamageElement? damageElement;

    internal override DamageElement? Key => damageElement;
}

/// <summary>
/// Adds no members; the separate type only fits the view's type parameter.
/// </summary>
public class UIArmorTextPair : ElementTextPair;

public class UIResistanceTextPair : ElementTextPair;

public class UIDamageElementTextPair : ElementTextPair;
