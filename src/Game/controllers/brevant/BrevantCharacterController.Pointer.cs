namespace Torvane;

/// <summary>
/// Once somebody is chosen or fights the character, only whom the player has just moved the pointer onto is meant before that one.
/// Whatever asks for a foe or his place asks this.
/// </summary>
public partial class BrevantCharacterController
{
    private PointedFoe PointedFoe => field ??= new(FindEnemyUnderPointer);

    public override bool IsPointedAt(BaseCharacterEntity somebody) => PointedFoe.IsPointedOn(somebody) || !IsFighting && FindChosen() is null;

    private BaseCharacterEntity? FindPointedEnemy() => PointedFoe.FindUnderPointer() is { } foe && IsPointedAt(foe) ? foe : null;
}
