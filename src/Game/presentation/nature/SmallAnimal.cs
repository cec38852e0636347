using Engine.Pictures;

namespace Torvane;

/// <summary>A kind of animal too small to hunt: where and when it is met, and what it does then.</summary>
public sealed class SmallAnimal : Definition
{
    public GameObject body = null!;
    public AnimalHabit habit;

    /// <summary>The plants that it is met at; anywhere on land without any.</summary>
    public List<Model> haunts = [];

    /// <summary>Hours from 0 to 24; over midnight if the first is the later one.</summary>
    public float from;
    public float to = 24;
    public int count = 1;

    /// <summary>Least and most metres from the player to where it appears.</summary>
    public Vector2 distance = new(6, 18);

    /// <summary>Seconds from one to the next.</summary>
    public float every = 20;
    public float speed = 3;

    /// <summary>Metres above its haunt, for those that fly; how deep it wades, for birds at rest.</summary>
    public float height = 0.6f;

    /// <summary>Stands in the air and darts on, as dragonflies do.</summary>
    public bool darts;

    /// <summary>Shines now and then.</summary>
    public bool blinks;

    public AnimationClip? resting;
    public AnimationClip? running;

    /// <summary>Where it breaks the water.</summary>
    public GameObject? splash;

    public bool IsAwakeAt(float hour) => DayHours.IsBetween(hour, from, to);
}
