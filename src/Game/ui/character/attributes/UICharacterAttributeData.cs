/*
 * Carries the stored attribute together with the amount to show, which the shorter constructors
 * derive from one another.
 */
namespace Torvane;

/// <summary>An attribute of a character, and the amount that is shown for it.</summary>
public struct UICharacterAttributeData(CharacterAttribute characterAttribute, float targetAmount)
{
    public CharacterAttribute characterAttribute = characterAttribute;
    public float targetAmount = targetAmount;

    public UICharacterAttributeData(CharacterAttribute characterAttribute) : this(characterAttribute, characterAttribute.amount) { }

    public UICharacterAttributeData(Attribute attribute, int targetLevel) : this(CharacterAttribute.Create(attribute, targetLevel), targetLevel) { }

    /// <summary>
    /// The stored amount is whole and is rounded up, while the shown one keeps its fraction: 2.3 is
    /// stored as 3 and shown from 2.3.
    /// </summary>
    public UICharacterAttributeData(Attribute attribute, float targetLevel) :
        this(CharacterAttribute.Create(attribute, Numbers.CeilToInt(targetLevel)), targetLevel)
    { }
}
