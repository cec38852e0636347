namespace Brevant;

/// <summary>What is read first of all that is told large. What comes later waits.</summary>
public enum HeadlineRank
{
    /// <summary>Seconds in which the player has to do something.</summary>
    Countdown,

    /// <summary>How his duel has ended.</summary>
    Result,

    /// <summary>Who rises against him, or falls before him.</summary>
    Foe,

    /// <summary>What he has earned.</summary>
    Quest,

    /// <summary>What goes on elsewhere.</summary>
    Event,
}
