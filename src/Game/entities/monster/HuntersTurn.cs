namespace Torvane;

/// <summary>Several who hunt the same prey strike one after the other, and only one of them winds up for a heavy blow.</summary>
internal struct HuntersTurn
{
    private const float BetweenBlows = 0.65f;
    private const float BetweenHeavyBlows = 2.4f; // about half of it to wind up
    private const double AfterRush = 1.6; // which takes nearly as long

    private double _blowAt;
    private double _heavyBlowAt;

    public readonly bool IsBlowDue => Time.UnscaledNow >= _blowAt;

    public readonly bool IsHeavyBlowDue => Time.UnscaledNow >= _heavyBlowAt;

    public void TakeBlow() => _blowAt = Time.UnscaledNow + BetweenBlows;

    /// <param name="isRush">Whoever has to get out of its way is bitten by nobody else meanwhile.</param>
    public void TakeHeavyBlow(bool isRush = false)
    {
        _heavyBlowAt = Time.UnscaledNow + BetweenHeavyBlows;
        if (isRush)
            _blowAt = Time.UnscaledNow + AfterRush;
    }
}
