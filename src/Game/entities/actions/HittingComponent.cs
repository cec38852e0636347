namespace Torvane;

/// <summary>An action that hits. The device of its player tells the server what it hit; the server must know from where.</summary>
public abstract class HittingComponent : BaseCharacterActionComponent
{
    protected int AnimActionDataId { get; set; }

    protected virtual void OnAttackOriginPrepared(
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Vector3 position,
        Vector3 direction,
        Quaternion rotation
    )
    {
        if (Entity.IsOwnedByDistantPlayer)
            CurrentGameManager.HitRegistrationManager.PrepareHitRegOrigin(Entity, simulateSeed, triggerIndex, spreadIndex, position, direction);
    }

    protected virtual void OnAttackHit(
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        uint objectId,
        byte hitBoxIndex,
        Vector3 hitPoint
    )
    {
        if (IsOwnerClient && !IsServer)
            CurrentGameManager.HitRegistrationManager.PrepareToRegister(simulateSeed, triggerIndex, spreadIndex, objectId, hitBoxIndex, hitPoint);
    }
}
