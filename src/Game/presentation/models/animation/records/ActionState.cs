using Engine.Pictures;

namespace Torvane;

/// <summary>What is played over the body's state: a blow, a flinch, the way a shield is held.</summary>
public partial struct ActionState
{
    public AnimationClip? clip;

    /// <summary>The bones it moves; without one the model decides.</summary>
    public BoneMask? avatarMask;

    /// <summary>0 counts as 1.</summary>
    public float animSpeedRate;

    /// <summary>Seconds; 0 takes the model's.</summary>
    public float transitionDuration;
    public bool isAdditive;
    public bool applyFootIk;
    public bool applyPlayableIk;
}
