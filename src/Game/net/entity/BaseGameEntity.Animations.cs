/*
 * Plays an animation on the model of an entity, by remote call or only here. A CallAll method
 * sends its RemoteCall, which runs the AllPlay or AllStop method of the entity, and that one calls
 * the Play or Stop method, where the model is asked. Calling a Play method directly sends nothing.
 */
using Engine.Net;

namespace Torvane;

// Single animations that everybody sees.
public abstract partial class BaseGameEntity
{
    /// <summary>
    /// Static, one for all entities: which one is meant comes with Send.
    /// </summary>
    private static readonly RemoteCall<BaseGameEntity> allPlayJumpAnimation =
        new(Sender.IsAnybody, entity => entity.AllPlayJumpAnimation()) { IsShared = true };

    private static readonly RemoteCall<BaseGameEntity> allPlayPickupAnimation =
        new(Sender.IsAnybody, entity => entity.AllPlayPickupAnimation()) { IsShared = true };

    private static readonly RemoteCall<BaseGameEntity, int> allPlayCustomAnimation =
        new(Sender.IsAnybody, (entity, id) => entity.AllPlayCustomAnimation(id)) { IsShared = true };

    private static readonly RemoteCall<BaseGameEntity> allStopCustomAnimation =
        new(Sender.IsAnybody, entity => entity.AllStopCustomAnimation()) { IsShared = true };

    public void CallAllPlayJumpAnimation() => allPlayJumpAnimation.Send(this);

    public void CallAllPlayPickupAnimation() => allPlayPickupAnimation.Send(this);

    public void CallAllPlayCustomAnimation(int id) => allPlayCustomAnimation.Send(this, id);

    public void CallAllStopCustomAnimation() => allStopCustomAnimation.Send(this);

    protected void AllPlayJumpAnimation() => PlayJumpAnimation();

    protected void AllPlayPickupAnimation() => PlayPickupAnimation();

    /// <summary>
    /// Virtual, unlike the two above, so a subclass can change what the remote call does and leave
    /// local play alone.
    /// </summary>
    protected virtual void AllPlayCustomAnimation(int id) => PlayCustomAnimation(id);

    protected virtual void AllStopCustomAnimation() => StopCustomAnimation();

    /// <summary>
    /// Without a model, or with one that lacks the interface, nothing happens.
    /// </summary>
    public virtual void PlayJumpAnimation() => (Model as IJumppableModel)?.PlayJumpAnimation();

    public virtual void PlayPickupAnimation() => (Model as IPickupableModel)?.PlayPickupAnimation();

    public virtual void PlayCustomAnimation(int id) => (Model as ICustomAnimationModel)?.PlayCustomAnimation(id);

    public virtual void StopCustomAnimation() => (Model as ICustomAnimationModel)?.StopCustomAnimation();
}
