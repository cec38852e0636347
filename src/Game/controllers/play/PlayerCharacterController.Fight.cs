namespace Torvane;

/// <summary>Whether the player fights, for whatever else would hide his foes.</summary>
public partial class PlayerCharacterController
{
    // Between two beasts there may be a moment without one.
    private const double RestAfterFight = 1.5;
    private const double Breath = 0.4;
    private const double BetweenFoes = 4;

    private double _lastFought = double.NegativeInfinity;
    private int _lookedAt = -1;

    public static bool IsFighting => Current is { } controller && controller.HasFoe(RestAfterFight);

    /// <summary>For what is missed as soon as the last foe is down. Whoever strikes somebody fights, too, also if that one is after a friend.</summary>
    public static bool IsStillFighting => Current is { } controller
        && (controller.HasFoe(Breath) || controller.TryGetAttackingEntity<BaseCharacterEntity>(out var foe) && !foe.IsDead());

    /// <summary>The next foe may be on his way.</summary>
    public static bool IsBetweenFoes => Current is { } controller && controller.HasFoe(BetweenFoes);

    private bool HasFoe(double rest)
    {
        if (_lookedAt != Time.Frame && (IsHunted() || PlayingCharacterEntity is { Dueling.DuelingStarted: true }))
            _lastFought = Time.Now;
        _lookedAt = Time.Frame;
        return Time.Now - _lastFought < rest;
    }
}
