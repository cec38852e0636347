/*
 * Lets a skill call a dead player back to life. Both the check before the cast and the effect
 * after it look the player up through FindDead, so somebody who has come back or vanished in
 * between is left alone. The revival runs on the server only: it sets the vitals, stops the
 * movement, triggers the respawn and then applies the buff.
 */
namespace Torvane;

public partial class SimpleResurrectionSkill
{
    public override float GetCastDistance(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) => buffDistance.GetAmount(skillLevel);

    /// <summary>
    /// FindDead has to come second: it uses the character without a null check and relies on the
    /// base check having refused a missing one.
    /// </summary>
    public override bool CanUse(
        BaseCharacterEntity? character, int level, bool isLeftHand, uint targetObjectId, out UITextKeys gameMessage, bool isItem = false) =>
        base.CanUse(character, level, isLeftHand, targetObjectId, out gameMessage, isItem) && FindDead(character!, targetObjectId) is not null;

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        // Without computed stats there are no maximums to take shares of, so nothing happens then.
        if (!skillUser.IsServer || FindDead(skillUser, targetObjectId) is not { } target || target.GetCaches() is not { } caches)
            return;
        // Rounding up keeps a small share of a small maximum from becoming 0: a rate of 0.1 on a
        // maximum of 45 is 4.5 and gives 5.
        target.CurrentHp = Numbers.CeilToInt(caches.MaxHp * resurrectHpRate);
        target.CurrentMp = Numbers.CeilToInt(caches.MaxMp * resurrectMpRate);
        target.CurrentStamina = Numbers.CeilToInt(caches.MaxStamina * resurrectStaminaRate);
        target.CurrentFood = Numbers.CeilToInt(caches.MaxFood * resurrectFoodRate);
        target.CurrentWater = Numbers.CeilToInt(caches.MaxWater * resurrectWaterRate);
        target.StopMove();
        target.OnRespawn();
        target.ApplyBuff(DataId, BuffType.SkillBuff, skillLevel, skillUser.GetInfo(), weapon);
    }

    /// <summary>Whom the character is calling back to life just now.</summary>
    public static BasePlayerCharacterEntity? FindCalled(BaseCharacterEntity skillUser) =>
        skillUser.UseSkillComponent is { UsingSkill: SimpleResurrectionSkill } call ? FindDead(skillUser, call.UsingSkillTarget) : null;

    /// <summary>
    /// Gives null for a living player as well as for an id that belongs to no spawned player.
    /// </summary>
    private static BasePlayerCharacterEntity? FindDead(BaseCharacterEntity skillUser, uint objectId) =>
        skillUser.CurrentGameManager.Assets.TryGetSpawnedObject<BasePlayerCharacterEntity>(objectId, out var target) && target.IsDead() ? target : null;
}
