namespace Torvane;

/// <summary>For how long whoever hunts by himself has neither hurt his prey nor come any nearer, and which he leaves alone for that.</summary>
internal sealed class VainHunts
{
    private const float LeastWay = 0.5f;
    private const double HopelessDuration = 60;
    private const int MostRemembered = 100;

    private readonly Dictionary<BaseCharacterEntity, double> _hopeless = [];
    private BaseCharacterEntity? _prey;
    private BaseCharacterEntity? _approached;
    private int _preyHp;
    private Vector3 _placeOfSuccess;
    private double _lastSuccess;

    public bool IsHopeless(BaseCharacterEntity monster) => _hopeless.TryGetValue(monster, out var until) && Time.UnscaledNow < until;

    /// <summary>There is nothing to hunt.</summary>
    public void Rest() => _lastSuccess = Time.UnscaledNow;

    /// <summary>In each frame of a hunt.</summary>
    /// <returns>Seconds since the last success.</returns>
    public double Count(BaseCharacterEntity monster, Vector3 place, bool isWalking)
    {
        // The next one isn't to blame for the last.
        if (monster != _prey)
            (_prey, _preyHp, _lastSuccess) = (monster, monster.CurrentHp, Time.UnscaledNow);
        var isHarmed = monster.CurrentHp < _preyHp;
        if (isHarmed)
            _approached = null;
        if (isHarmed || isWalking && Vector3.Distance(place, _placeOfSuccess) > LeastWay)
            (_lastSuccess, _placeOfSuccess) = (Time.UnscaledNow, place);
        _preyHp = monster.CurrentHp;
        return Time.UnscaledNow - _lastSuccess;
    }

    /// <summary>That is tried once, unless it helps.</summary>
    public bool MayComeCloser(BaseCharacterEntity monster)
    {
        if (monster == _approached)
            return false;
        (_approached, _lastSuccess) = (monster, Time.UnscaledNow);
        return true;
    }

    public void GiveUp(BaseCharacterEntity monster)
    {
        if (_hopeless.Count > MostRemembered)
            _hopeless.Clear();
        (_hopeless[monster], _lastSuccess) = (Time.UnscaledNow + HopelessDuration, Time.UnscaledNow);
    }
}
