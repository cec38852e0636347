namespace Torvane;

/// <summary>
/// The foe whom the player has chosen: by a click, by the key for the next one or by his first blow. Only the player changes that. Whoever
/// else the character turns to meanwhile, for a skill or because the chosen one is out of reach, just stands in for him.
/// </summary>
public sealed class Choice
{
    private const double StaysFresh = 8;

    private double _meantAt = double.NegativeInfinity;
    private bool _hasBegun;

    public BaseCharacterEntity? Foe { get; private set; }

    public BaseCharacterEntity? StandIn { get; private set; }

    /// <summary>Not by the character's own first blow.</summary>
    public bool IsPlayers { get; private set; }

    /// <summary>By a click, by the key for the next one or by the way that led to him. A press of the attack only takes whom it finds.</summary>
    public bool IsNamed { get; private set; }

    public double MadeAt { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether the player chose him, or the character went for him, only a moment ago.</summary>
    public bool IsFresh => Time.Now - _meantAt < StaysFresh;

    /// <summary>Whether the character went for him, and has let go of him long ago.</summary>
    public bool IsOver => _hasBegun && !IsFresh;

    /// <param name="hasBegun">Else he is only pointed out, and waits for the first blow however long that takes.</param>
    public void Make(BaseCharacterEntity? foe, bool isPlayers = true, bool hasBegun = true) =>
        (IsNamed, Foe, StandIn, IsPlayers, MadeAt, _meantAt, _hasBegun) = (!hasBegun || IsNamed && foe == Foe, foe, null, isPlayers, Time.Now, Time.Now, hasBegun);

    public void LetStandIn(BaseCharacterEntity other) => StandIn = other;

    public void Renew() => (_meantAt, _hasBegun) = (Time.Now, true);
}
