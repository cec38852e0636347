namespace Torvane;

/// <summary>
/// Marks the number of a question to the database, "Request" and the name of its rule. What is asked and answered stands in
/// the rule of <see cref="DatabaseNetworkManager"/>; the operation of <see cref="IDatabaseClient"/>, its way over the
/// network and over the web, and the registration are made at build time.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DatabaseRequestAttribute : System.Attribute
{
    /// <summary>Asking twice does no harm, so a lost answer is asked for again.</summary>
    public bool IsRepeatable { get; set; }

    /// <summary>Something of value is taken or given. The compiler refuses to ask for it outside of an exchange.</summary>
    public bool ChangesHands { get; set; }

    /// <summary>Whether the web service has it as well.</summary>
    public bool IsOnWeb { get; set; } = true;

    /// <summary>An extension registers it itself.</summary>
    public bool IsExtension { get; set; }

    /// <summary>For those with names of their own.</summary>
    public string? Operation { get; set; }

    public string? Rule { get; set; }

    public string? Path { get; set; }
}
