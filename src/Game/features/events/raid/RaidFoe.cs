namespace Torvane;

/// <summary>Each gives something once to every account that has hit it.</summary>
public enum RaidFoe
{
    Boss,
    Lion,
    Phoenix,
}
