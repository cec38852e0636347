using Engine.Net;

namespace Torvane;

/// <summary>Gives a buff to who stands in it, again and again.</summary>
public partial class AreaBuffEntity : PoolDescriptor
{
    private NetworkIdentity? identity;

    public NetworkIdentity Identity => identity ??= Get<NetworkIdentity>()!;

    public virtual void Setup(
        EntityInfo buffApplier, BaseAreaBuffSkill skill, int skillLevel, bool applyBuffToEveryone, float areaDuration, float applyDuration) =>
        throw new NotImplementedException();
}
