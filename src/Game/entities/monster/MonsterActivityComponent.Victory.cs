namespace Torvane;

// Whoever has fallen may rise on the spot, and finds his foe as wounded as he was.
public partial class MonsterActivityComponent
{
    private const float StaysFor = 15; // long enough to read what happened, and to be called back by a friend

    private DamageableEntity? _fallen;
    private Vector3 _fellAt;
    private double _staysUntil;

    private bool StaysWithFallen => _fallen.Exists() && Time.UnscaledNow < _staysUntil;

    private bool StaysWith(DamageableEntity fallen)
    {
        if (Entity.Summoner.Exists() || fallen is not BasePlayerCharacterEntity)
            return false;
        if (_fallen != fallen)
        {
            (_fallen, _fellAt, _staysUntil) = (fallen, fallen.EntityTransform.Position, Time.UnscaledNow + StaysFor);
            ClearActionState();
            EndRow();
            Entity.StopMove();
        }
        return StaysWithFallen;
    }

    private bool HasRisenElsewhere(DamageableEntity target)
    {
        var hasRisen = _fallen == target;
        _fallen = null;
        return hasRisen && Vector3.Distance(target.EntityTransform.Position, _fellAt) > StillThere;
    }
}
