/*
 * Works out the damage of an area attack and puts its damage area into the world. The damage parts
 * are overrides that BaseSkill.GetAttackDamages adds up. On use, a subclass finds the place, the
 * server spawns and sets up the area there, and the user may then be warped to the aimed position.
 */
namespace Torvane;

public abstract partial class BaseAreaAttackSkill
{
    private Dictionary<Attribute, float>? cacheEffectivenessAttributes;

    /// <summary>
    /// Combined on first use and then kept, so later changes to effectivenessAttributes don't reach
    /// this instance.
    /// </summary>
    private Dictionary<Attribute, float> EffectivenessAttributes =>
        cacheEffectivenessAttributes ??= GameDataHelpers.CombineDamageEffectivenessAttributes(effectivenessAttributes, null);

    public override bool IsIncreaseAttackDamageAmountsWithBuffs(ICharacterData skillUser, int skillLevel) => increaseDamageAmountsWithBuffs;

    /// <summary>
    /// A weapon-based skill takes the weapon's damage as it is and ignores damageAmount. Otherwise
    /// damageAmount at the skill's level is adjusted by the user's attributes.
    /// </summary>
    public override KeyValuePair<DamageElement?, MinMaxFloat> GetBaseAttackDamageAmount(ICharacterData skillUser, int skillLevel, bool isLeftHand) =>
        skillAttackType == AttackType.BasedOnWeapon
            ? GetWeaponDamage(skillUser, isLeftHand)
            : GameDataHelpers.GetDamageWithEffectiveness(
                EffectivenessAttributes, skillUser.GetCaches()?.Attributes, damageAmount.ToKeyValuePair(skillLevel, 1));

    public override Dictionary<DamageElement, float> GetAttackWeaponDamageInflictions(ICharacterData skillUser, int skillLevel) =>
        GameDataHelpers.CombineDamageInflictions(weaponDamageInflictions, null, skillLevel);

    public override Dictionary<DamageElement, MinMaxFloat> GetAttackAdditionalDamageAmounts(ICharacterData skillUser, int skillLevel) =>
        GameDataHelpers.CombineDamages(additionalDamageAmounts, null, skillLevel, 1);

    /// <summary>Null if the skill can't be used there.</summary>
    protected abstract Vector3? FindPlace(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition);

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        // Without a place the whole use ends here, including the warp.
        if (FindPlace(skillUser, skillLevel, targetObjectId, aimPosition) is not { } place)
            return;
        // Clients skip this and receive the area over the network. The callback runs before Place
        // spawns it, so duration, interval and damage are set by then.
        if (skillUser.IsServer && areaDamageEntity.Exists())
        {
            Place<AreaDamageEntity>(skillUser, areaDamageEntity.Identity, place, area => area.Setup(
                skillUser.GetInfo(), weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, this, skillLevel, onDamageHit,
                areaDuration.GetAmount(skillLevel), applyDuration.GetAmount(skillLevel)));
        }
        // The aimed position gets its own reach check, as it need not be the place that FindPlace
        // chose. Outside the server that check passes, so the warp is also carried out on clients.
        if (isWarpToAimPosition && aimPosition.type == AimPositionType.Position && IsWithinReach(skillUser, skillLevel, aimPosition.position))
            Warp(skillUser, aimPosition.position);
    }

    /// <summary>
    /// Null if the id belongs to no spawned character or to the user himself, so a skill can't
    /// target its own user this way.
    /// </summary>
    protected static BaseCharacterEntity? FindTarget(BaseCharacterEntity skillUser, uint objectId) =>
        skillUser.CurrentGameManager.Assets.TryGetSpawnedObject<BaseCharacterEntity>(objectId, out var target) && target != skillUser ? target : null;
}
