namespace Brevant;

/// <summary>What the player is told first, when several things could be said.</summary>
public enum PromptRank
{
    /// <summary>He stands where a blow will land. Nothing else is said meanwhile.</summary>
    Danger,

    /// <summary>What a foe lays himself open to for some seconds.</summary>
    Opening,

    /// <summary>A skill waits for its place.</summary>
    Aiming,

    /// <summary>How to attack at all.</summary>
    Attack,

    /// <summary>That an archer can aim himself.</summary>
    OwnAim,

    /// <summary>All other keys of a fight.</summary>
    Fight,

    /// <summary>What can be done right here. It stands beside all but danger: who fights may still pick something up.</summary>
    Offer,

    /// <summary>What lies some steps away. It waits until nothing else is said.</summary>
    Beyond,
}
