/*
 * Passes the fields of an ActionState on through IStateInfo and carries an input port beside them.
 */
using Engine.Pictures;

namespace Torvane;

public partial struct LeftHandWieldingStateInfo : IStateInfo
{
    public int InputPort;
    public ActionState State;

    /// <summary>
    /// A rate of zero or less counts as 1: with animSpeedRate 0 and rate 2 the speed is 2.
    /// </summary>
    public readonly float GetSpeed(float rate) => (State.animSpeedRate > 0 ? State.animSpeedRate : 1) * rate;

    /// <summary>
    /// A 3 second clip at speed 1.5 lasts 2.
    /// </summary>
    public readonly float GetClipLength(float rate) => GetClip().Length / GetSpeed(rate);

    public readonly AnimationClip GetClip() => State.clip!;

    public readonly float GetTransitionDuration() => State.transitionDuration;

    public readonly bool IsAdditive() => State.isAdditive;

    public readonly bool ApplyFootIk() => State.applyFootIk;

    public readonly bool ApplyPlayableIk() => State.applyPlayableIk;

    public readonly BoneMask? GetAvatarMask() => State.avatarMask;
}
