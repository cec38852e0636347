namespace Torvane;

/// <summary>There is none in a client or a host that plays by itself.</summary>
public partial class MMOServerInstance : Component
{
    public static MMOServerInstance? Singleton { get => field.Exists() ? field : null; protected set; }

    public static bool AllowStorage { get; set; } = true;

    public RestPlayerLogClient? playerLogClientSource;

    public IDatabaseClient DatabaseClient { get; protected set; } = null!;
}
