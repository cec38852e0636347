namespace Torvane;

/// <summary>
/// The key for the next foe: who fights the character or stands beside him, then who fights a friend, then all others. Of each kind whoever
/// is open comes first, then the nearest.
/// </summary>
public partial class PlayerCharacterController
{
    // Later the search begins anew.
    private const double RoundLasts = 3;

    private readonly List<BaseCharacterEntity> _passed = []; // in this round
    private double _roundEnds;

    /// <returns>Whether another one was asked for.</returns>
    protected bool UpdateFindEnemyInput()
    {
        if (!_findEnemyInput.IsPress && !InputManager.GetButtonDown("NextFoe"))
            return false;
        if (FindNextEnemy() is not { } enemy)
        {
            TellOfNobody();
            return true;
        }
        NotePassed(enemy);
        if (_isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out _))
        {
            TargetEntity = null;
            SetTarget(enemy); // and fights on
        }
        else
        {
            SetTarget(null, TargetActionType.Attack, true);
            SetTarget(enemy, TargetActionType.Attack, true);
        }
        TurnCharacterToEntity(SelectedGameEntity);
        return true;
    }

    /// <summary>Another one than who is chosen, if there is one.</summary>
    protected BaseCharacterEntity? FindNextEnemy() =>
        FindLivingChoice() is { } chosen
            ? FindMostUrgent(enemy => enemy != chosen && !IsPassed(enemy)) ?? FindMostUrgent(enemy => enemy != chosen) ?? FindMostUrgent(enemy => enemy == chosen)
            : FindFighting() ?? FindMostUrgent(_ => true);

    /// <summary>No key is pressed in silence.</summary>
    protected virtual void TellOfNobody() { }

    protected virtual bool IsWorthChoosing(BaseCharacterEntity enemy) => true;

    /// <summary>Whether nothing that he shoots from here would hit.</summary>
    protected virtual bool IsBeyondShot(BaseCharacterEntity enemy) => false;

    /// <summary>Who fights the character, or else a friend.</summary>
    protected virtual BaseCharacterEntity? FindFighting() => null;

    private BaseCharacterEntity? FindLivingChoice() => SelectedGameEntity is BaseCharacterEntity selected && !selected.IsDead() && IsAttackable(selected) ? selected : null;

    protected BaseCharacterEntity? FindMostUrgent(Predicate<BaseCharacterEntity> isAllowed)
    {
        var (found, least) = ((BaseCharacterEntity?)null, int.MaxValue);
        foreach (var enemy in EnemyEntityDetector.characters) // from near to far
        {
            if (!enemy.Exists() || enemy.IsHideOrDead() || !IsAttackable(enemy) || !IsWorthChoosing(enemy) || !isAllowed(enemy)
                || IsGameInFight(enemy, 2 * TimeBetweenLooksForFights)) // with his rival chosen he doesn't mean the hens
                continue;
            var peace = FindPeace(enemy, IsBeyondShot(enemy)) * 2 + (enemy.IsOpen ? 0 : 1);
            if (peace < least)
                (found, least) = (enemy, peace);
        }
        return found;
    }

    private bool IsPassed(BaseCharacterEntity enemy) => Time.Now < _roundEnds && _passed.Contains(enemy);

    private void NotePassed(BaseCharacterEntity enemy)
    {
        var chosen = FindLivingChoice();
        var isRoundOver = IsPassed(enemy);
        if (isRoundOver || chosen is null || Time.Now >= _roundEnds)
            _passed.Clear();
        if (!isRoundOver && chosen is not null && chosen != enemy)
            _passed.Add(chosen);
        _passed.Add(enemy);
        _roundEnds = Time.Now + RoundLasts;
    }
}
