namespace Torvane;

// Who is hurt wants to see by whom, whether he has chosen him or not. Only the server knows who it was, so the nearest that
// fights him is shown.
public partial class PlayerCharacterController
{
    private BaseCharacterEntity? _striker;
    private int _lastHp;

    private BaseGameEntity? FindShownTarget()
    {
        var hp = PlayingCharacterEntity!.CurrentHp;
        if (hp < _lastHp)
            _striker = EnemyEntityDetector.characters.Find(enemy => enemy.Exists() && IsFoughtBy(enemy)) ?? _striker;
        _lastHp = hp;
        if (SelectedGameEntity is { } selected && IsShownAsTarget(selected))
            return selected;
        if (!_striker.Exists() || !IsFoughtBy(_striker))
            _striker = null;
        return _striker;
    }
}
