namespace Torvane;

/// <summary>
/// Marks the number of a request. Its records are Request...Message, if it has fields, and Response...Message; its rule is
/// HandleRequest... of IServer(family)MessageHandlers. Everything in between is made at build time.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequestAttribute(string family) : System.Attribute
{
    public string Family { get; } = family;

    /// <summary>For a request that shares its records with another.</summary>
    public Type? Record { get; set; }

    public Type? Answer { get; set; }

    /// <summary>The game asks by itself, so the player isn't told when no answer comes.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>For a rule that isn't called like its request.</summary>
    public string? Rule { get; set; }
}
