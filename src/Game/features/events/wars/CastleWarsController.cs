namespace Torvane;

public partial class CastleWarsController : Component
{
    public static CastleWarsController? Instance { get; private set; }

    /// <summary>In the order of their ranks.</summary>
    public Dictionary<string, int> GuildLadderDict { get; } = [];

    public Dictionary<string, int> PlayerLadderDict { get; } = [];

    protected override void OnCreated() => Instance = this;

    public void AddPlayer(long connectionId) => throw new NotImplementedException();
}
