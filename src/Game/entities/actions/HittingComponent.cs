namespace Torvane;

/// <summary>An action that hits. The device of its player tells the server what it hit; the server must know from where.</summary>
public abstract class HittingComponent : BaseCharacterActionComponent
{
    // Whoever is so near to letting go does that first.
    private const double LetsGoSoon = 0.1;

    protected int AnimActionDataId { get; set; }

    /// <summary>When the arrow of the latest action leaves the string, or its skill takes effect; long ago if it can't be taken back.</summary>
    protected double LetsGoAt { get; set; } = double.NegativeInfinity;

    /// <summary>The arrow is still on the string, or the skill still without effect, so that nothing is lost if it ends.</summary>
    public abstract bool IsDrawing { get; }

    /// <summary>Whether its latest action has met anybody, also if he evaded it.</summary>
    public bool HasMet { get; protected set; }

    /// <summary>Leaves the arrow on the string. A skill is ready again.</summary>
    public abstract void PutArrowBack();

    /// <summary>Only who controls the character goes by the time. The others hear from him whether he has let go.</summary>
    protected bool IsArrowHeld(bool isTriggerKnown) =>
        IsOwnerClientOrOwnedByServer ? LetsGoAt - Time.UnscaledNow > LetsGoSoon : LetsGoAt > 0 && !isTriggerKnown;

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
        HasMet = true;
        if (IsOwnerClient && !IsServer)
            CurrentGameManager.HitRegistrationManager.PrepareToRegister(simulateSeed, triggerIndex, spreadIndex, objectId, hitBoxIndex, hitPoint);
    }
}
