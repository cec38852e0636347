namespace Torvane;

/// <summary>
/// Nothing hurts a beast that runs home. So no blow, shot or skill is for it, none is spent on it, and the player is told why.
/// </summary>
public partial class BrevantCharacterController
{
    private readonly WayHome _wayHome = new();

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
        if (SelectedGameEntity is BaseMonsterCharacterEntity chosen && WayHome.IsRunning(chosen))
            return chosen;
        foreach (var beast in EnemyEntityDetector.monsters) // from near to far
        {
            if (beast.Exists() && WayHome.IsRunning(beast) && beast.GetTargetEntity() == PlayingCharacterEntity)
                return beast;
        }
        return _wayHome.Beast;
    }

    private void TellIfUnhurt(IDamageableEntity enemy)
    {
        if (!autoCombat && !PlayingCharacterEntity!.IsInSafeArea && enemy.Entity is BaseMonsterCharacterEntity beast && WayHome.IsRunning(beast))
            _wayHome.Note(beast);
    }
}
