using Engine.Pictures;

namespace Toolkit;

/// <summary>A clip that an <see cref="Animator"/> can play.</summary>
[Serializable]
public class AnimatorState
{
    public string name = "";
    public AnimationClip clip = null!;
    public int layer;

    /// <summary>It begins when this whole number...</summary>
    public string parameter = "";

    /// <summary>...becomes this.</summary>
    public int value;

    /// <summary>Seconds in which the state before it fades then.</summary>
    public float fade = 0.15f;
}
