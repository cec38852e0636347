using Brevant;

namespace Torvane;

/// <summary>
/// A fight is the player's. Whoever is attacked strikes back for a few seconds by himself, and again after each step. To go on he waits for a
/// blow, a skill or a choice of the player: else the fight would win itself while nobody looks. Each of those is for one foe, whom he fights to
/// the end. Those far too weak for him aren't worth that.
/// </summary>
public partial class BrevantCharacterController
{
    private const double OwnDefence = 4; // seconds
    private const double DefenceAfterWay = 8; // whoever is led somewhere looks at his map meanwhile
    private const double StillPlayers = 8; // seconds from the press to the fight: he may have to run there

    private const float BehindPanel = 0.5f; // times as fast: whoever reads has to see it first
    private const double StillAwaited = 0.3; // seconds

    private double _defendsFor = OwnDefence;
    private double _awaitedAt = double.NegativeInfinity;
    private BaseCharacterEntity? _playersFoe;
    private double _partInFoe = double.NegativeInfinity; // that part is used up
    private double _tookPartAt = double.NegativeInfinity;
    private double _ledAt = double.NegativeInfinity;

    private double LastPart => Math.Max(_tookPartAt, _choice.IsPlayers ? _choice.MadeAt : double.NegativeInfinity);

    private bool HasTakenPart => LastPart is var at && at >= _ledAt && at > _partInFoe && Time.Now - at < StillPlayers;

    /// <summary>A foe fights him, and he strikes nobody until the player says so.</summary>
    public bool IsAwaitingPlayer => Time.Now - _awaitedAt < StillAwaited;

    private void NotePart()
    {
        var isTakingPart = IsAttackHeld || HasTakenPart;
        if (!_isInFight)
            _playersFoe = null;
        else if (isTakingPart && TryGetAttackingEntity<BaseCharacterEntity>(out var foe) && !foe.IsHideOrDead())
            (_playersFoe, _partInFoe) = (foe, LastPart);
        _defendsFor = _isInFight && !isTakingPart && !IsSentElsewhere() ? _defendsFor - Time.Delta * (PanelAccess.IsNoneOpen ? 1 : BehindPanel)
            : _isLed ? DefenceAfterWay
            : OwnDefence;
    }

    private bool IsPlayersFight => _playersFoe.Exists() && !_playersFoe.IsHideOrDead() && (IsFoughtBy(_playersFoe) || _playersFoe == TargetGameEntity);

    private bool AwaitsPlayer()
    {
        if (!_isInFight || IsPlayersFight || _defendsFor > 0 || _workPutDown is not null || autoCombat || autoHarvest
            || FindFighter(FindReachInFight()) is not { } foe || foe.Level <= PlayingCharacterEntity!.Level - TooWeak)
            return false;
        if (_isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _))
            GiveUpHunt();
        (_isFightingOn, _felledAt, _awaitedAt) = (false, double.NegativeInfinity, Time.Now);
        if (Time.Now - _lastHit < Breath)
            TurnCharacterToEntity(foe);
        return true;
    }
}
