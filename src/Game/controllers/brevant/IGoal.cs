namespace Torvane;

/// <summary>What somebody is led to. Pins, arrows, distances and the walk ask the same one, so that they never tell two places.</summary>
internal interface IGoal
{
    /// <summary>None: nobody knows, or it isn't on this map.</summary>
    Vector3? Place { get; }

    /// <summary>For whom or what one goes there. None: he only wants to be there, or to talk to who stands there.</summary>
    Predicate<BaseGameEntity>? IsWanted { get; }

    /// <summary>Another one as soon as what he went for is done, perhaps by a friend.</summary>
    int Work => 0;
}
