/*
 * Holds the authored numbers of one attribute, with read-only properties over the fields.
 * AttributeExtensions turns them into stats, resistances, armors and damages for a given amount,
 * and CanIncreaseAmount compares the present amount with maxAmount.
 */
namespace Torvane;

/// <summary>What players raise with stat points. Each point adds the same stats.</summary>
public partial class Attribute : BaseGameData
{
    public float battlePointScore = 10;
    public CharacterStats statsIncreaseEachLevel;
    public ResistanceIncremental[] increaseResistances = [];
    public ArmorIncremental[] increaseArmors = [];
    public DamageIncremental[] increaseDamages = [];

    /// <summary>0 means no limit.</summary>
    public int maxAmount;

    public bool cannotReset;

    public float BattlePointScore => battlePointScore;

    public CharacterStats StatsIncreaseEachLevel => statsIncreaseEachLevel;

    /// <summary>
    /// Returns the array itself, so changing an element changes the definition.
    /// </summary>
    public ResistanceIncremental[] IncreaseResistances => increaseResistances;

    public ArmorIncremental[] IncreaseArmors => increaseArmors;

    public DamageIncremental[] IncreaseDamages => increaseDamages;

    public int MaxAmount => maxAmount;

    public bool CannotReset => cannotReset;
}
