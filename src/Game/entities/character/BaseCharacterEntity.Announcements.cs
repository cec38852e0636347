/*
 * Sends word of death, respawn and level-up, and holds what is done where it arrives. A CallAll
 * method only sends; the matching AllOn method then does the work on the receiving side and raises
 * the entity's event last. An override of an AllOn method must call the base, or that event is not
 * raised.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Death, respawn and level-up are told to everybody who sees the character.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// The entity comes in as an argument, so one static instance serves all characters, and
    /// overrides still run.
    /// </summary>
    private static readonly RemoteCall<BaseCharacterEntity> allOnDead = new(CallTarget.All, entity => entity.AllOnDead());
    private static readonly RemoteCall<BaseCharacterEntity> allOnRespawn = new(CallTarget.All, entity => entity.AllOnRespawn());
    private static readonly RemoteCall<BaseCharacterEntity> allOnLevelUp = new(CallTarget.All, entity => entity.AllOnLevelUp());

    public bool CallAllOnDead()
    {
        allOnDead.Send(this);
        return true;
    }

    public bool CallAllOnRespawn()
    {
        allOnRespawn.Send(this);
        return true;
    }

    public bool CallAllOnLevelUp()
    {
        allOnLevelUp.Send(this);
        return true;
    }

    /// <summary>The one place where a death ends what runs, on the server, for the owner and for onlookers.</summary>
    protected virtual void AllOnDead()
    {
        // Components come before the event, so subscribers find them already told of the death.
        foreach (var component in EntityComponents)
            component.EntityOnDeath();
        onDead.Invoke();
    }

    protected virtual void AllOnRespawn()
    {
        // Done before the event, so that its subscribers on the owner's side meet cleared states.
        if (IsOwnerClient)
            ClearActionStates();
        onRespawn.Invoke();
    }

    protected virtual void AllOnLevelUp()
    {
        if (GameInstance.Singleton.levelUpEffect is { } effect)
            CharacterModel?.InstantiateEffect([effect]);
        onLevelUp.Invoke();
    }

    [DevExtMethods("Awake")]
    protected void AwakeDevExt()
    {
        // Each handler added here must be removed in OnDestroyDemoDevExt, or it stays subscribed.
        equipItems.Changed += OnMyEquipItemsOperation;
        onRespawn.Add(OnRespawnExt);
    }

    [DevExtMethods("OnDestroy")]
    protected void OnDestroyDemoDevExt()
    {
        equipItems.Changed -= OnMyEquipItemsOperation;
        onRespawn.Remove(OnRespawnExt);
    }

    protected virtual void OnMyEquipItemsOperation(SyncListOperation operation, int index) { }

    protected virtual void OnRespawnExt()
    {
        if (IsClient && GameInstance.Singleton.respawnEffect is { } effect)
            CharacterModel?.InstantiateEffect([effect]);
    }
}
