namespace Torvane;

public enum AnimalHabit
{
    /// <summary>Butterflies: about one plant, then about the next.</summary>
    Flits,

    /// <summary>Fish: out of the water and in again.</summary>
    Leaps,

    /// <summary>Foxes: over the player's way, with a look at him.</summary>
    Crosses,

    /// <summary>Hares: out of a bush and away.</summary>
    Bolts,

    /// <summary>Sparrows and herons: at rest until somebody comes.</summary>
    Rises,
}
