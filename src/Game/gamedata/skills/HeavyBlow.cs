namespace Torvane;

/// <summary>
/// A blow that one sees coming. Whoever winds up for it stands still, and a mark on the ground shows where it will land. Who has
/// left the mark by then takes nothing, and a blow that meets nobody leaves its user off balance.
/// </summary>
public partial class HeavyBlow : BaseSkill
{
    private const float SomeSteps = 3;

    /// <summary>In common blows of its user.</summary>
    public IncrementalFloat strength = new() { baseAmount = 3 };

    /// <summary>From how far it is begun.</summary>
    public IncrementalFloat reach;

    /// <summary>Whoever stands nearer is spared it.</summary>
    public float nearest;

    /// <summary>Only for whoever shoots at its user from there.</summary>
    public bool isForArchers;

    public BlowShape shape;

    /// <summary>Of the mark; of a lane, half its width.</summary>
    public IncrementalFloat radius;

    /// <summary>Seconds before it lands in which its user leaps or runs to the mark; 0 if he strikes from where he stands.</summary>
    public float leap;

    /// <summary>How far he runs on beyond the mark, if nobody stands in it. A lane is as long as this and the reach.</summary>
    public float overrun;

    /// <summary>
    /// What its user has instead if he runs into something solid, through a fire of his own, or into one of his own people, who has it then, too.
    /// Without this he only runs where nothing stands.
    /// </summary>
    public StatusEffect? crash;

    /// <summary>It is shot into the sky and comes down on the mark as the blow lands. Along a lane it flies straight, as far as the first trunk.</summary>
    public GameEffect? arrow;

    /// <summary>When the arrow leaves, as a share of the time until it lands.</summary>
    public float arrowLeaves;

    /// <summary>Metres that it rises at least.</summary>
    public float arrowPeak = 8;

    /// <summary>What he has then for whom it was, so that he is back in time to use it.</summary>
    public StatusEffect? chance;

    /// <summary>What its user has from its beginning on, such as a raised shield.</summary>
    public StatusEffect? cover;

    /// <summary>Where it lands.</summary>
    public GameEffect? landingEffect;

    /// <summary>What stays there and hurts, such as a fire.</summary>
    public BaseAreaAttackSkill? leaves;

    /// <summary>
    /// Comes at once, to where its prey has got away from this one. A stun only delays it. Nothing but the last of a row leaves its user off
    /// balance, and whoever is hit is spared the rest.
    /// </summary>
    public HeavyBlow? next;

    public override SkillType SkillType => SkillType.Active;

    public override bool IsAttack => true;

    /// <summary>It lands where it was aimed at first.</summary>
    public override bool HasCustomAimControls() => true;

    public override float GetCastDistance(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) => reach.GetAmount(skillLevel);

    /// <summary>Whether it is ready, and for whom its user fights, where both are now.</summary>
    public bool Suits(BaseCharacterEntity user) =>
        user.IndexOfSkillUsage(SkillUsageType.Skill, DataId) < 0
        && isForArchers == IsShotAtFrom(isForArchers ? nearest : reach.GetAmount(1) + SomeSteps, user)
        && !(isForArchers && user.GetTargetEntity() is BaseCharacterEntity { HuntersTurn.IsRushDue: false }); // he runs on meanwhile

    private static bool IsShotAtFrom(float distance, BaseCharacterEntity user) =>
        user.GetTargetEntity() is BaseCharacterEntity archer
        && archer.GetAttackDistance(false) > distance
        && MapPlane.Along(archer.EntityTransform.Position - user.EntityTransform.Position).Length() > distance;

    public override KeyValuePair<DamageElement?, MinMaxFloat> GetBaseAttackDamageAmount(ICharacterData skillUser, int skillLevel, bool isLeftHand)
    {
        var (element, amount) = GetWeaponDamage(skillUser, isLeftHand);
        return new(element, amount * strength.GetAmount(skillLevel));
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddPoolingObjects([landingEffect, arrow]);
        GameInstance.AddStatusEffects([chance, cover, crash]);
        GameInstance.AddSkills([leaves]);
    }

    public override void WindUp(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition, float seconds)
    {
        if (skillUser.IsServer && cover.Exists())
            skillUser.ApplyBuff(cover.DataId, BuffType.StatusEffect, skillLevel, skillUser.GetInfo(), null);
        var area = GetArea(aimPosition, skillLevel);
        BlowMark.Show(skillUser, area, seconds);
        if (leap > 0)
            Leap(skillUser, area, targetObjectId, seconds).Forget();
        if (arrow.Exists() && MainLoop.HasWindow)
            Fly(arrow, skillUser, IsShotAhead ? aimPosition.position + (Vector3)aimPosition.direction * area.Length : aimPosition.position, seconds).Forget();
    }

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        if (skillUser.IsClient && landingEffect.Exists())
            PoolSystem.GetInstance(landingEffect, IsShotAhead ? GetArea(aimPosition, skillLevel).End : shape == BlowShape.Lane ? skillUser.EntityTransform.Position : aimPosition.position, Quaternion.Identity);
        if (GameInstance.PlayingCharacterEntity is { } player && player.Exists() && GetArea(aimPosition, skillLevel) is var area
            && area.Contains(player.EntityTransform.Position) && HasComeTo(player, skillUser, skillUser.EntityTransform.Position, area, targetObjectId))
            player.ExpectHeavyBlow(skillUser);
        if (skillUser.IsServer && !skillUser.IsDead())
            Land(skillUser, skillLevel, weapon, simulateSeed, damageAmounts, targetObjectId, GetArea(aimPosition, skillLevel)).Forget();
    }
}
