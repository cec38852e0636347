/*
 * Gathers frame time until the interval given by the gameplay rule is reached, then reads all
 * rates afresh and lets one long-lived CharacterRecoveryData apply them. That object carries
 * fractions of points from one round to the next, so it is made once in EntityStart, which must
 * run before the first update.
 */
namespace Torvane;

/// <summary>On the server, what comes and goes by itself: healing, breath, hunger and thirst.</summary>
public partial class CharacterRecoveryComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
    private float _updatingTime;
    private bool _isClearRecoveryData;
    private CharacterRecoveryData _recoveryData = null!;

    public override void EntityStart() => _recoveryData = new CharacterRecoveryData(Entity);

    /// <summary>What a buff without a duration gives, all at once.</summary>
    public void ApplyOnce(CharacterBuff buff)
    {
        // A separate object keeps the buff's amounts out of the steady recovery; a fraction left
        // over goes with it.
        var data = new CharacterRecoveryData(Entity);
        data.SetupByBuff(buff, buff.GetBuff());
        data.Apply(1);
    }

    public override void EntityUpdate()
    {
        if (!Entity.IsServer || Entity.IsRecaching)
            return;
        if (Entity.IsDead())
        {
            // The flag lets the clearing happen once per death; it falls again with the first
            // update alive.
            if (!_isClearRecoveryData)
            {
                _isClearRecoveryData = true;
                _recoveryData.Clear();
            }
            return;
        }
        _isClearRecoveryData = false;
        _updatingTime += Time.UnscaledDelta;
        var rule = CurrentGameplayRule;
        if (_updatingTime < rule.GetRecoveryUpdateDuration())
            return;
        _recoveryData.RecoveryingHp = rule.GetRecoveryHpPerSeconds(Entity);
        _recoveryData.DecreasingHp = rule.GetDecreasingHpPerSeconds(Entity);
        _recoveryData.RecoveryingMp = rule.GetRecoveryMpPerSeconds(Entity);
        _recoveryData.DecreasingMp = rule.GetDecreasingMpPerSeconds(Entity);
        _recoveryData.RecoveryingStamina = rule.GetRecoveryStaminaPerSeconds(Entity);
        _recoveryData.DecreasingStamina = rule.GetDecreasingStaminaPerSeconds(Entity);
        _recoveryData.DecreasingFood = rule.GetDecreasingFoodPerSeconds(Entity);
        _recoveryData.DecreasingWater = rule.GetDecreasingWaterPerSeconds(Entity);
        // The whole gathered time is applied, not the bare interval: 0.52 seconds at 10 mana per
        // second add 5.2. That is why the timer restarts from zero.
        _recoveryData.Apply(_updatingTime);
        _updatingTime = 0;
    }
}
