namespace Engine.Pictures;

public sealed class KeyPose
{
    /// <summary>Seconds from the start.</summary>
    public float at;

    /// <summary>Bones that are left out go on between their neighbouring keys.</summary>
    public List<BoneTurn> pose = [];
}

/// <summary>
/// How feet meet the ground. A foot that stands moves back exactly as fast as the clip's speed, so it doesn't slide
/// when the body moves that fast; legs bend to reach their feet.
/// </summary>
public sealed class Gait
{
    /// <summary>"Bone share": when in the cycle, 0 to 1, the foot comes down. The two bones above it form the leg.</summary>
    public List<Footfall> feet = [];

    /// <summary>The share of the cycle that a foot is on the ground.</summary>
    public float ground = 0.6f;

    /// <summary>How high a foot is lifted.</summary>
    public float lift = 0.12f;

    /// <summary>Degrees that the heel rises before the foot leaves the ground.</summary>
    public float roll = 30;

    /// <summary>How far the ball of the foot lies before its joint, and the heel behind it.</summary>
    public float toe = 0.13f;
    public float heel = 0.05f;

    /// <summary>Moves the feet towards the middle by this share.</summary>
    public float narrow;
}

/// <summary>
/// Key poses of bones over time. Length and triggers are plain data that load without a window: the server times
/// attacks by them.
/// </summary>
public sealed class AnimationClip : Definition
{
    /// <summary>Takes poses, gait and times from this one where its own are empty.</summary>
    public AnimationClip? like;

    /// <summary>Seconds; 0 means up to the last key.</summary>
    public float length;

    public bool loops;

    /// <summary>Seconds at which the action takes effect: a blow lands, a foot stamps.</summary>
    public List<float> triggers = [];

    public List<KeyPose> keys = [];

    /// <summary>The keys show one half; the other is the same with left and right exchanged.</summary>
    public bool halves;

    /// <summary>Everything is the other way round: the left hand strikes.</summary>
    public bool mirrored;

    public Gait? gait;

    /// <summary>Hands that hold something, in this order.</summary>
    public List<Grasp> grasps = [];

    /// <summary>Metres a second of the movement that the clip belongs to.</summary>
    public float speed;

    /// <summary>Degrees from straight ahead to where the body moves; 90 is to the right.</summary>
    public float heading;

    public float Length => length > 0 ? length : keys.Count > 0 ? keys[^1].at : like?.Length ?? 0;

    /// <summary>How high the first bone stands in the body that the moves are given for; others scale them.</summary>
    public float height;

    public float Height => height > 0 || like is null ? height : like.Height;

    public bool Loops => loops || like is { Loops: true };

    public IReadOnlyList<float> Triggers => triggers.Count > 0 || like is null ? triggers : like.Triggers;

    public List<KeyPose> Keys => keys.Count > 0 || like is null ? keys : like.Keys;

    public bool Halves => halves || keys.Count == 0 && like is { Halves: true };

    public Gait? Gait => gait ?? like?.Gait;

    public List<Grasp> Grasps => grasps.Count > 0 || like is null ? grasps : like.Grasps;

    public float Speed => speed > 0 || like is null ? speed : like.Speed;
}
