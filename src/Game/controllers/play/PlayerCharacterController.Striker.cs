using Engine.Pictures;

namespace Torvane;

// Who is hurt wants to see by whom, whether he has chosen him or not. Only the server knows who it was, so the nearest that
// fights him is shown.
public partial class PlayerCharacterController
{
    private const float FarthestShown = 60;
    private const float LeftBehind = 15; // of a boulder or a chest
    protected const float AtHisHeels = 12;
    private const double TimeOutOfSight = 1.5; // a short look around
    private const double TimeAfterFight = 4;

    private BaseCharacterEntity? _striker;
    private int _lastHp;
    private BaseCharacterEntity? _seen;
    private double _lastSeen;
    private BaseCharacterEntity? _opponent;
    private int _hpOfOpponent;
    private double _lastFoughtOpponent;
    private BaseGameEntity? _meant;
    private int _hpOfMeant;
    private double _lastMeant;

    /// <summary>Whom the next blow is for, before the player has ordered it.</summary>
    public virtual BaseCharacterEntity? Marked => null;

    /// <summary>The next press would be for him, but the character isn't fighting him.</summary>
    public virtual bool IsOnlyMarked(BaseGameEntity somebody) => false;

    private BaseGameEntity? FindShownTarget()
    {
        if (Marked is { } marked && IsFoughtBy(marked) && IsShownAsTarget(marked))
            return marked;
        var hp = PlayingCharacterEntity!.CurrentHp;
        if (hp < _lastHp)
            _striker = EnemyEntityDetector.characters.Find(enemy => enemy.Exists() && IsFoughtBy(enemy)) ?? _striker;
        _lastHp = hp;
        if (SelectedGameEntity is { } selected && IsShownAsTarget(selected))
            return selected;
        if (!_striker.Exists() || !IsFoughtBy(_striker))
            _striker = null;
        return _striker is not null && IsAround(_striker, FightReach) ? _striker : null;
    }

    // Who has given up the fight is shown a little longer, but not for as long as he stays chosen.
    private bool IsFightOver(BaseCharacterEntity foe)
    {
        if (IsHunting(foe) || foe == _opponent && (_isFollowingTarget || foe.CurrentHp < _hpOfOpponent))
            (_opponent, _lastFoughtOpponent) = (foe, Time.Now);
        _hpOfOpponent = foe.CurrentHp;
        return foe == _opponent && Time.Now - _lastFoughtOpponent > TimeAfterFight;
    }

    // A bush that was chosen an hour ago, a chest, a merchant: its name goes with the work, or it would stand over whatever comes next.
    private bool IsStillMeant(BaseGameEntity thing)
    {
        if (!_isFollowingTarget && Vector3.Distance(thing.EntityTransform.Position, EntityTransform.Position) > LeftBehind)
            return false;
        var hp = (thing as DamageableEntity)?.CurrentHp ?? 0;
        if (thing != _meant || _isFollowingTarget || hp < _hpOfMeant)
            (_meant, _lastMeant) = (thing, Time.Now);
        _hpOfMeant = hp;
        return Time.Now - _lastMeant < TimeAfterFight;
    }

    // Life without a body is a riddle: whoever was left behind isn't shown, but who comes from behind is.
    private bool IsAround(BaseCharacterEntity foe, float farthest)
    {
        var distance = Vector3.Distance(foe.EntityTransform.Position, EntityTransform.Position);
        if (distance < AtHisHeels || distance < farthest && Camera.Main?.Contains(foe.OpponentAimTransform.Position) == true)
            (_seen, _lastSeen) = (foe, Time.Now);
        return foe == _seen && Time.Now - _lastSeen < TimeOutOfSight;
    }
}
