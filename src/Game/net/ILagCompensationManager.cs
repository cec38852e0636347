namespace Torvane;

/// <summary>Puts hit boxes back to where a client saw them, so that its hits are judged by what it saw.</summary>
public partial interface ILagCompensationManager
{
    float SnapShotInterval { get; }

    int MaxHistorySize { get; }

    bool ShouldStoreHitBoxesTransformHistory { get; }

    bool SimulateHitBoxes(long connectionId, long targetTime, Action? action);

    bool BeginSimlateHitBoxes(long connectionId, long targetTime);

    bool SimulateHitBoxesByHalfRtt(long connectionId, Action? action);

    bool BeginSimlateHitBoxesByHalfRtt(long connectionId);

    void EndSimulateHitBoxes();

    void AddDamageableEntity(DamageableEntity entity);

    void RemoveDamageableEntity(DamageableEntity entity);
}
