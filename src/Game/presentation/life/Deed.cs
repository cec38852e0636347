using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>Something that people can be seen at from afar: a movement, what they hold, and how it sounds.</summary>
public sealed class Deed : Definition
{
    public AnimationClip? clip;

    /// <summary>Other ways to do it, so that no two neighbours in a crowd move alike.</summary>
    public List<AnimationClip> others = [];

    /// <summary>How they go, if their task leads them somewhere.</summary>
    public AnimationClip? walk;

    /// <summary>Other ways to go, as <see cref="others"/>.</summary>
    public List<AnimationClip> otherWalks = [];

    /// <summary>How they come back, if they leave their load at the end of the way.</summary>
    public AnimationClip? walkBack;

    public Model? rightHand;
    public Model? leftHand;

    /// <summary>Whatever else belongs to it, such as a light or a load; a <see cref="BoneSocket"/> hangs it on them.</summary>
    public GameObject? load;

    /// <summary>Animals and carts lie along the slope; people stay upright.</summary>
    public bool leans;

    /// <summary>It's done on the water.</summary>
    public bool floats;

    /// <summary>At each trigger of the clip.</summary>
    public Sound? sound;
}
