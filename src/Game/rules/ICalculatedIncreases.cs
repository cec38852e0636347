namespace Torvane;

/// <summary>What a buff or a piece of equipment adds to a character, worked out. Readers don't change the tables.</summary>
internal interface ICalculatedIncreases
{
    CharacterStats GetIncreaseStats();

    CharacterStats GetIncreaseStatsRate();

    Dictionary<Attribute, float> GetIncreaseAttributes();

    Dictionary<Attribute, float> GetIncreaseAttributesRate();

    Dictionary<DamageElement, float> GetIncreaseResistances();

    Dictionary<DamageElement, float> GetIncreaseArmors();

    Dictionary<DamageElement, float> GetIncreaseArmorsRate();

    Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages();

    Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate();

    /// <summary>Only equipment teaches skills.</summary>
    Dictionary<BaseSkill, int>? GetIncreaseSkills() => null;
}
