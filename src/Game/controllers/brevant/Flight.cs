namespace Torvane;

/// <summary>Who sets out again during a fight gets away, unless that costs him too much of his life.</summary>
internal sealed class Flight
{
    public const double LongestLull = 8;
    private const float HighestPrice = 0.25f; // of a whole life; after that he may choose anew

    private double _until;
    private int _lifeBefore;

    public bool Lasts => Time.Now < _until;

    public void Begin(int life, double until) => (_lifeBefore, _until) = (life, until);

    public void GoOn() => _until = Time.Now + LongestLull;

    public bool IsWorthIt(BasePlayerCharacterEntity character) => _lifeBefore - character.CurrentHp < character.MaxHp * HighestPrice;
}
