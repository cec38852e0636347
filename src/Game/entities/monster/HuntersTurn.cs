namespace Torvane;

/// <summary>Several who hunt the same prey strike in turn, so that none just stands there, and only one of them winds up for a heavy blow.</summary>
internal struct HuntersTurn
{
    public const double Lull = 5; // between two shots of somebody who still means to fight

    private const double BetweenBlows = 1.8; // long enough to see each of them coming
    private const double AMoment = 0.3; // whoever waits asks again and again
    private const double LongestCourtesy = 1; // the other may not get there
    private const double BetweenHeavyBlows = 3.6; // a common blow or two, and room to strike back
    private const double LongestDebt = 2.5; // whoever keeps out of reach of common blows isn't spared the others

    private const double StartOfArchers = 0.35; // the first arrow is his, and the next while they come
    private const float MoreOfStart = 0.3f; // at most: who shoots by the clock doesn't know when to end a rush

    private uint _striker;
    private uint _next;
    private double _strikesSince;
    private double _blowAt;
    private double _awaitedUntil;
    private double _heavyBlowAt;
    private bool _owesCommonBlow;
    private double _fightsUntil;

    /// <summary>It has hurt one of them a moment ago.</summary>
    public readonly bool IsPreyFighting => Time.UnscaledNow < _fightsUntil;

    /// <summary>For chiefs, and against who shoots from afar.</summary>
    public readonly bool IsRushDue => Time.UnscaledNow >= _heavyBlowAt;

    /// <summary>Between two of them comes a common blow, or there would be nothing to see and to answer but marks.</summary>
    public readonly bool IsHeavyBlowDue => IsRushDue && (!_owesCommonBlow || Time.UnscaledNow >= _heavyBlowAt + LongestDebt);

    /// <summary>The first one, too, comes after a common blow: who just presses his keys has wasted them by then.</summary>
    public void NoteBeginning()
    {
        if (Time.UnscaledNow > _blowAt + Lull)
            (_blowAt, _heavyBlowAt, _owesCommonBlow) = (Time.UnscaledNow, Math.Max(_heavyBlowAt, Time.UnscaledNow), true);
    }

    /// <summary>
    /// Whoever struck last waits for his own arm, and for another who is ready. Of several others it's the turn of the first who asked since,
    /// or the same two would strike for ever.
    /// </summary>
    public bool AskForBlow(uint striker)
    {
        if (striker == _striker)
            return Time.UnscaledNow >= Math.Min(_awaitedUntil, _blowAt + LongestCourtesy);
        if (Time.UnscaledNow >= _awaitedUntil)
            _next = striker;
        if (striker != _next)
            return Time.UnscaledNow >= _blowAt + LongestCourtesy;
        _awaitedUntil = Time.UnscaledNow + AMoment;
        return Time.UnscaledNow >= _blowAt;
    }

    /// <summary>The other one of its pack who struck last.</summary>
    public readonly BaseCharacterEntity? FindStriker(BaseCharacterEntity hunter) =>
        _striker != hunter.ObjectId && hunter.CurrentGameManager.Assets.TryGetSpawnedObject<BaseCharacterEntity>(_striker, out var striker) && !striker.IsDead() ? striker : null;

    private void TakeBlow(uint striker)
    {
        if (striker != _striker)
            (_striker, _strikesSince) = (striker, Time.UnscaledNow);
        _blowAt = Time.UnscaledNow + BetweenBlows;
        if (striker == _next)
            _awaitedUntil = Time.UnscaledNow;
    }

    public void TakeCommonBlow(uint striker, bool takesTurns)
    {
        _owesCommonBlow = false;
        if (takesTurns)
            TakeBlow(striker);
    }

    public void TakeHeavyBlow(uint striker)
    {
        TakeBlow(striker);
        _owesCommonBlow = true;
        _heavyBlowAt = Time.UnscaledNow + BetweenHeavyBlows;
    }

    /// <summary>Without a common blow before it.</summary>
    public void HurryHeavyBlow()
    {
        _owesCommonBlow = false;
        NoteMet();
    }

    /// <summary>Whoever begins a fight from afar has something of the way that lies between: nobody rushes at him at once.</summary>
    public void NoteDefence(bool isFromAfar)
    {
        if (isFromAfar && !IsPreyFighting)
            _heavyBlowAt = Math.Max(_heavyBlowAt, Time.UnscaledNow + StartOfArchers + SharedRandom.Unit * MoreOfStart);
        _fightsUntil = Time.UnscaledNow + Lull;
    }

    /// <summary>
    /// Whoever stands still in the marks gets no rest: the next may come at once. The first one is a warning, and who has several foes has
    /// trouble enough.
    /// </summary>
    public void NoteMet()
    {
        if (Time.UnscaledNow - _strikesSince > BetweenBlows)
            _heavyBlowAt = Time.UnscaledNow;
    }
}
