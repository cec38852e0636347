namespace Torvane;

/// <summary>Several who hunt the same prey strike one after the other, and only one of them winds up for a heavy blow.</summary>
internal struct HuntersTurn
{
    private const float BetweenBlows = 0.65f;
    private const float BetweenHeavyBlows = 2.4f; // about half of it to wind up

    private double _blowAt;
    private double _heavyBlowAt;

    public readonly bool IsBlowDue => Time.UnscaledNow >= _blowAt;

    public readonly bool IsHeavyBlowDue => Time.UnscaledNow >= _heavyBlowAt;

    public void TakeBlow() => _blowAt = Time.UnscaledNow + BetweenBlows;

    public void TakeHeavyBlow() => _heavyBlowAt = Time.UnscaledNow + BetweenHeavyBlows;
}
