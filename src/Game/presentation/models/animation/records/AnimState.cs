using Engine.Pictures;

namespace Torvane;

/// <summary>A state of the whole body, such as standing or running.</summary>
public partial struct AnimState
{
    public AnimationClip? clip;

    /// <summary>0 counts as 1.</summary>
    public float animSpeedRate;

    /// <summary>Seconds of the change into this state; 0 takes the model's.</summary>
    public float transitionDuration;
    public bool isAdditive;
    public bool applyFootIk;
    public bool applyPlayableIk;
}
