namespace Torvane;

/// <summary>
/// The foe whom the player has chosen: by a click, by the key for the next one or by his first blow. Only the player changes that. Whoever
/// else the character turns to meanwhile, for a skill or because the chosen one is out of reach, just stands in for him.
/// </summary>
public sealed class Choice
{
    private const double StaysFresh = 8;

    private double _meantAt = double.NegativeInfinity;

    public BaseCharacterEntity? Foe { get; private set; }

    public BaseCharacterEntity? StandIn { get; private set; }

    /// <summary>Not by the character's own first blow.</summary>
    public bool IsPlayers { get; private set; }

    public double MadeAt { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether the player chose him, or the character went for him, only a moment ago.</summary>
    public bool IsFresh => Time.Now - _meantAt < StaysFresh;

    public void Make(BaseCharacterEntity? foe, bool isPlayers = true) => (Foe, StandIn, IsPlayers, MadeAt, _meantAt) = (foe, null, isPlayers, Time.Now, Time.Now);

    public void LetStandIn(BaseCharacterEntity other) => StandIn = other;

    public void Renew() => _meantAt = Time.Now;
}
