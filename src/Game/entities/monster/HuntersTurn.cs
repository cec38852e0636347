namespace Torvane;

/// <summary>Several who hunt the same prey strike one after the other, and only one of them winds up for a heavy blow.</summary>
internal struct HuntersTurn
{
    private const float BetweenBlows = 0.65f;
    private const float BetweenHeavyBlows = 2.4f; // about half of it to wind up

    private double _blowAt;
    private double _heavyBlowAt;

    public bool TryTakeBlow() => TryTake(ref _blowAt, BetweenBlows);

    public bool TryTakeHeavyBlow() => TryTake(ref _heavyBlowAt, BetweenHeavyBlows);

    private static bool TryTake(ref double at, float pause)
    {
        if (Time.UnscaledNow < at)
            return false;
        at = Time.UnscaledNow + pause;
        return true;
    }
}
