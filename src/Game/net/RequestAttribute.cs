namespace Torvane;

/// <summary>
/// Marks the number of a request. Its records are Request...Message, if it has fields, and Response...Message; its rule is
/// HandleRequest... of IServer(family)MessageHandlers. Everything in between is made at build time, also the question of
/// <see cref="Sender"/> that is named here.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequestAttribute(string family, string sender) : System.Attribute
{
    public string Family { get; } = family;

    public string Sender { get; } = sender;

    /// <summary>What somebody is told who isn't what he must be.</summary>
    public UITextKeys Refusal { get; set; }

    /// <summary>For a request that shares its records with another.</summary>
    public Type? Record { get; set; }

    public Type? Answer { get; set; }

    /// <summary>The game asks by itself, so the player isn't told when no answer comes.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>For a rule that isn't called like its request.</summary>
    public string? Rule { get; set; }
}
