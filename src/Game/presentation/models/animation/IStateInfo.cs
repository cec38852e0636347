/*
 * Lets clips from different kinds of state records be read alike: speed, length, blending, foot
 * placement and bone mask.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>An entry of a state table.</summary>
public partial interface IStateInfo
{
    float GetSpeed(float rate);

    float GetClipLength(float rate);

    AnimationClip GetClip();

    float GetTransitionDuration();

    bool IsAdditive();

    bool ApplyFootIk();

    bool ApplyPlayableIk();

    BoneMask? GetAvatarMask();
}
