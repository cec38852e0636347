using Engine.Net;

namespace Torvane;

/// <summary>Hurts who stands in it, again and again.</summary>
public partial class AreaDamageEntity : BaseDamageEntity
{
    private NetworkIdentity? identity;

    public NetworkIdentity Identity => identity ??= Get<NetworkIdentity>()!;

    public virtual void Setup(
        EntityInfo instigator, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, BaseSkill skill, int skillLevel, DamageHitDelegate? onHit, float areaDuration,
        float applyDuration) => throw new NotImplementedException();
}
