namespace Torvane;

/// <summary>Past a trunk, for who can't hit from where he stands.</summary>
internal sealed class WayRound
{
    private const double LongestSearch = 1.2;
    private const float LeastWay = 0.5f;

    // Who shoots as soon as he sees the target hits the bark, and the next step of his foe would hide that one again.
    private const double StepBeyondTrunk = 0.25;

    private Vector3? _from;
    private double _since;
    private double _until;

    /// <summary>Until he stands well beside the trunk.</summary>
    public bool GoesOn => Time.Now < _until;

    public bool IsSought => _from is not null;

    public void GoOn() => _until = Time.Now + StepBeyondTrunk;

    public void NeedNone() => _from = null;

    /// <summary>Who has stood there for a moment all the same finds none, and shoots.</summary>
    public bool MayBeFound(Vector3 place)
    {
        if (_from is not { } from || Vector3.Distance(place, from) >= LeastWay)
            (_from, _since) = (place, Time.Now);
        return Time.Now - _since < LongestSearch;
    }
}
