/*
 * Describes one element of damage: its battle point scores, its resistance limit and the effects
 * shown on a hit. Reduction by resistance and armor is left to the current gameplay rule, which is
 * told the element. PrepareRelatesData registers the hit effects for pooling, so they have to be
 * set before it runs.
 */
namespace Torvane;

public partial class DamageElement : BaseGameData
{
    [Authored]
    private float resistanceBattlePointScore = 5;

    [Authored]
    private float armorBattlePointScore = 5;

    [Authored]
    private float damageBattlePointScore = 10;

    [Authored]
    private float maxResistanceAmount = 1;

    [Authored]
    private GameEffect[] damageHitEffects = [];

    public float ResistanceBattlePointScore => resistanceBattlePointScore;

    public float ArmorBattlePointScore => armorBattlePointScore;

    public float DamageBattlePointScore => damageBattlePointScore;

    /// <summary>The most that a character's resistance to this element counts.</summary>
    public float MaxResistanceAmount => maxResistanceAmount;

    public GameEffect[] DamageHitEffects => damageHitEffects;

    /// <summary>
    /// Passes this element along with the receiver's tables, so the rule can look up the entries
    /// that belong to it.
    /// </summary>
    public float GetDamageReducedByResistance(
        Dictionary<DamageElement, float> damageReceiverResistances,
        Dictionary<DamageElement, float> damageReceiverArmors,
        float damageAmount
    ) =>
        GameInstance.Singleton.gameplayRule.GetDamageReducedByResistance(
            damageReceiverResistances,
            damageReceiverArmors,
            damageAmount,
            this
        );

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddPoolingObjects(damageHitEffects);
    }

    /// <summary>Makes this the element of damage that names none.</summary>
    public DamageElement GenerateDefaultDamageElement(GameEffect[] defaultDamageHitEffects)
    {
        // Changes this very object and returns it for chaining; the three battle point scores keep
        // the values they had.
        Name = "<DEFAULT_DAMAGE>";
        defaultTitle = "Physical";
        maxResistanceAmount = 1;
        damageHitEffects = defaultDamageHitEffects;
        return this;
    }
}
