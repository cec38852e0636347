namespace Torvane;

/// <summary>Several who hunt the same prey strike one after the other, and only one of them winds up for a heavy blow.</summary>
internal struct HuntersTurn
{
    private const float BetweenBlows = 0.6f;
    private const float AfterHeavyBlow = 1;

    private double _blowAt;
    private double _heavyBlowAt;

    public readonly bool IsHeavyBlowFree => Time.UnscaledNow >= _heavyBlowAt;

    public void TakeHeavyBlow(float duration) => _heavyBlowAt = Time.UnscaledNow + duration + AfterHeavyBlow;

    public bool TryTakeBlow()
    {
        if (Time.UnscaledNow < _blowAt)
            return false;
        _blowAt = Time.UnscaledNow + BetweenBlows;
        return true;
    }
}
