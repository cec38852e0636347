namespace Torvane;

/// <summary>
/// Nothing hurts a beast that runs home. So no blow, shot or skill is for it, none is spent on it, and the player is told why, once,
/// as soon as it is sure that it doesn't turn round after some steps.
/// </summary>
public partial class BrevantCharacterController
{
    private const double ToldLasts = 6;
    private const double SomeSteps = 1;

    private BaseMonsterCharacterEntity? _toldOf;
    private double _toldAt;
    private bool _isTold = true;

    protected override bool IsForNobodyElse()
    {
        if (FindUnhurt() is not { } beast)
            return false;
        TellIfUnhurt(beast);
        return true;
    }

    /// <summary>Whom the player has chosen, or else whoever was after him a moment ago.</summary>
    private BaseMonsterCharacterEntity? FindUnhurt()
    {
        if (SelectedGameEntity is BaseMonsterCharacterEntity { IsImmune: true } chosen && !chosen.IsDead())
            return chosen;
        foreach (var beast in EnemyEntityDetector.monsters) // from near to far
        {
            if (beast.Exists() && beast.IsImmune && !beast.IsDead() && beast.GetTargetEntity() == PlayingCharacterEntity)
                return beast;
        }
        return _toldOf.Exists() && _toldOf.IsImmune && !_toldOf.IsDead() ? _toldOf : null;
    }

    private void TellIfUnhurt(IDamageableEntity enemy)
    {
        if (autoCombat || PlayingCharacterEntity!.IsInSafeArea || enemy.Entity is not BaseMonsterCharacterEntity { IsImmune: true } beast || beast.IsDead() || beast == _toldOf && Time.Now - _toldAt < ToldLasts)
            return;
        (_toldOf, _toldAt, _isTold) = (beast, Time.Now, false);
    }

    private void TellOfWayHome()
    {
        if (_isTold || Time.Now - _toldAt < SomeSteps)
            return;
        _isTold = true;
        if (_toldOf.Exists() && _toldOf.IsImmune && !_toldOf.IsDead())
            Tell(LocalizeManager.Instance.GetText("TEXT_RUNS_HOME"));
        else
            _toldOf = null;
    }
}
