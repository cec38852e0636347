namespace Torvane;

/// <summary>The number is the one that the score service knows it by.</summary>
public enum CastleWar
{
    None = 0,
    Main = 1,
    Under120 = 2,
}
