namespace Torvane;

/// <summary>What one comes upon in a part of the land that has a character of its own.</summary>
public sealed class RegionalLife : Definition
{
    public List<Encounter> encounters = [];
}
