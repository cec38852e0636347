/*
 * Gives a networked part of an entity its way back to that entity, and empty hooks for its life.
 * The entity is looked up on first use and kept, and the shortcuts to its transform, game, rule
 * and manager go through it. Enabled holds the state and calls the matching hook when it changes.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A part of an entity that has synchronised values or remote calls of its own.</summary>
public abstract partial class BaseNetworkedGameEntityComponent<T> : NetworkBehaviour, IGameEntityComponent
    where T : BaseGameEntity
{
    private T? cacheEntity;
    private bool isEnabled;

    /// <summary>
    /// A lookup that finds nothing stores nothing, so the next read tries again. The ! only quiets
    /// the compiler: the caller would get null.
    /// </summary>
    public T Entity => cacheEntity ??= Get<T>()!;

    public T CacheEntity => Entity;

    public Transform CacheTransform => Entity.EntityTransform;

    public GameInstance CurrentGameInstance => Entity.CurrentGameInstance;

    public BaseGameplayRule CurrentGameplayRule => Entity.CurrentGameplayRule;

    public BaseGameNetworkManager CurrentGameManager => Entity.CurrentGameManager;

    public virtual bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            // Set before the hook runs, so the hook reads the new state, and setting the same
            // value from within it returns at once.
            isEnabled = value;
            if (value)
                ComponentOnEnable();
            else
                ComponentOnDisable();
        }
    }

    public virtual void EntityAwake() { }

    public virtual void EntityStart() { }

    public virtual void EntityUpdate() { }

    public virtual void EntityLateUpdate() { }

    /// <summary>Has no default, so that nothing that begins here is forgotten.</summary>
    public abstract void EntityOnDeath();

    public virtual void EntityOnDestroy() { }

    public virtual void ComponentOnEnable() { }

    public virtual void ComponentOnDisable() { }
}
