namespace Torvane;

public partial class ProjectileEffect : PoolDescriptor
{
    public virtual void Setup(float distance, float speed, ImpactEffects? impactEffects, Vector3 launchOrigin, List<ImpactEffectPlayingData> impacts) =>
        throw new NotImplementedException();
}
