namespace QEL;

/// <summary>What a shown number stands for.</summary>
public enum DamageType
{
    None = 0,
    Physical = 1,
    Magical = 2,
    Pure = 3,
    Heal = 4,
    Dodge = 5,
    Miss = 6,
}
