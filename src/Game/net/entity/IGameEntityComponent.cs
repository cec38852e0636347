namespace Torvane;

/// <summary>A part of an entity, beside it on the same object. The entity drives it.</summary>
public partial interface IGameEntityComponent
{
    /// <summary>Whether the entity drives it.</summary>
    bool Enabled { get; set; }

    void EntityAwake();

    void EntityStart();

    void EntityUpdate();

    void EntityLateUpdate();

    /// <summary>
    /// On every process that sees it. Characters outlive their death, but what has begun here, or been asked for, doesn't.
    /// </summary>
    void EntityOnDeath();

    void EntityOnDestroy();
}
