namespace Torvane;

/// <summary>
/// The match from the first announcement to the way home. The server decides; a client only keeps what it's told and shrinks its
/// own copy of the safe ground.
/// </summary>
public partial class BattleRoyaleController : EventController<BattleRoyaleState, BattleRoyaleMapInfo>
{
    public BattleRoyaleSafeAreaController safeAreaController = null!;

    [RunTime] public BattleRoyaleGameData GameData = new();

    private readonly OrderedDictionary<string, BattleRoyalePlayerData> playerDict = [];

    /// <summary>Character ids.</summary>
    private readonly List<string> alivePlayerList = [];

    public static BattleRoyaleController? Instance { get => field.Exists() ? field : null; private set; }

    public int AliveCount => alivePlayerList.Count;

    public Dictionary<string, int> PlayerLadderDict => GameData.PlayerLadderDict;

    public bool NeedUpdateClient { get; private set; }

    public bool IsEnd { get; private set; }

    protected override BattleRoyaleState Over => BattleRoyaleState.WarEnd;

    /// <summary>Client side: where the match is as it comes in.</summary>
    public void SetSafeArea(float centerX, float centerZ, float currentScale)
    {
        if (mapInfo is null)
            return;
        safeAreaController.UpdateArea(
            centerX, centerZ, mapInfo.SafeAreaStartScale, mapInfo.SafeAreaEndScale, currentScale, GetSafeAreaReduceDuration());
        safeAreaController.IsStart = true;
    }

    /// <summary>To everybody who is still in the match.</summary>
    public void SendSystemMessage(ChatMessage message)
    {
        foreach (var id in alivePlayerList)
        {
            if (TryGetPlayer(id, out var player))
                GameInstance.ServerChatHandlers?.SystemDirectMessage(player.ConnectionId, message);
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
    }

    protected override void OnDestroyed() => BaseGameNetworkManager.Singleton?.UnregisterBattleRoyaleMessage();

    protected override void ListenToServer() => Manager.RegisterBattleRoyaleMessages();

    private void Tell(BattleRoyaleMessage kind)
    {
        foreach (var id in alivePlayerList)
        {
            if (TryGetPlayer(id, out var player))
                Manager.SendBattleRoyaleStatus(player.ConnectionId, kind);
        }
    }
}
