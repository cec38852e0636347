namespace Torvane;

/// <summary>Several who hunt the same prey strike one after the other, and only one of them winds up for a heavy blow.</summary>
internal struct HuntersTurn
{
    private const double BetweenBlows = 2.2; // long enough to see each of them coming
    private const double BetweenHeavyBlows = 3.6; // a common blow or two, and room to strike back

    private uint _striker;
    private double _blowAt;
    private double _heavyBlowAt;

    public readonly bool IsHeavyBlowDue => Time.UnscaledNow >= _heavyBlowAt;

    /// <summary>Whoever struck last only waits for his own arm.</summary>
    public readonly bool IsBlowDue(uint striker) => striker == _striker || Time.UnscaledNow >= _blowAt;

    public void TakeBlow(uint striker) => (_striker, _blowAt) = (striker, Time.UnscaledNow + BetweenBlows);

    public void TakeHeavyBlow(uint striker)
    {
        TakeBlow(striker);
        _heavyBlowAt = Time.UnscaledNow + BetweenHeavyBlows;
    }
}
