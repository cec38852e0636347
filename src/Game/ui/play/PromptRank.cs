namespace Brevant;

/// <summary>What the player is told first, when several things could be said. What comes later waits.</summary>
public enum PromptRank
{
    /// <summary>He stands where a blow will land.</summary>
    Danger,

    /// <summary>A skill or a building waits for its place. After it comes what is refused.</summary>
    Placing,

    /// <summary>What a foe lays himself open to for some seconds.</summary>
    Opening,

    /// <summary>How to attack at all.</summary>
    Attack,

    /// <summary>What can be done right here, with all its keys.</summary>
    Offer,

    /// <summary>That an archer can aim himself.</summary>
    OwnAim,

    /// <summary>All other keys of a fight.</summary>
    Fight,

    /// <summary>What lies some steps away.</summary>
    Beyond,

    /// <summary>How to play.</summary>
    Lesson,
}
