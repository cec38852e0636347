using Engine.Net;

namespace Torvane;

// Single animations that everybody sees.
public abstract partial class BaseGameEntity
{
    private static readonly RemoteCall<BaseGameEntity> allPlayJumpAnimation =
        new(CallTarget.All, entity => entity.AllPlayJumpAnimation()) { MayStart = CallStarter.Owner };

    private static readonly RemoteCall<BaseGameEntity> allPlayPickupAnimation =
        new(CallTarget.All, entity => entity.AllPlayPickupAnimation()) { MayStart = CallStarter.Owner };

    private static readonly RemoteCall<BaseGameEntity, int> allPlayCustomAnimation =
        new(CallTarget.All, (entity, id) => entity.AllPlayCustomAnimation(id)) { MayStart = CallStarter.Owner };

    private static readonly RemoteCall<BaseGameEntity> allStopCustomAnimation =
        new(CallTarget.All, entity => entity.AllStopCustomAnimation()) { MayStart = CallStarter.Owner };

    public void CallAllPlayJumpAnimation() => allPlayJumpAnimation.Send(this);

    public void CallAllPlayPickupAnimation() => allPlayPickupAnimation.Send(this);

    public void CallAllPlayCustomAnimation(int id) => allPlayCustomAnimation.Send(this, id);

    public void CallAllStopCustomAnimation() => allStopCustomAnimation.Send(this);

    protected void AllPlayJumpAnimation() => PlayJumpAnimation();

    protected void AllPlayPickupAnimation() => PlayPickupAnimation();

    protected virtual void AllPlayCustomAnimation(int id) => PlayCustomAnimation(id);

    protected virtual void AllStopCustomAnimation() => StopCustomAnimation();

    public virtual void PlayJumpAnimation() => (Model as IJumppableModel)?.PlayJumpAnimation();

    public virtual void PlayPickupAnimation() => (Model as IPickupableModel)?.PlayPickupAnimation();

    public virtual void PlayCustomAnimation(int id) => (Model as ICustomAnimationModel)?.PlayCustomAnimation(id);

    public virtual void StopCustomAnimation() => (Model as ICustomAnimationModel)?.StopCustomAnimation();
}
