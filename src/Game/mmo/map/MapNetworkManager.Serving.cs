namespace Torvane.MMO;

// A map server among the others. It saves everybody in rounds, and stops when somebody else has one of its characters.
public partial class MapNetworkManager
{
    /// <summary>Seconds between saves.</summary>
    public float autoSaveDuration = 2;

    /// <summary>What the servers of a cluster know.</summary>
    public string clusterSecret = "";

    private double lastSaveTime;
    private readonly KeptGoods keptGoods = new();
    private SavingRounds? rounds;
    private bool hasGivenUp;

    public ClusterClient ClusterClient => field ??= MakeClusterClient();

    /// <summary>Whoever comes now would have to leave at once.</summary>
    public bool IsEnding { get; private set; }

    public override bool AllowStorage => MMOServerInstance.Singleton?.AllowStorage ?? true;

    private MMOServerStorageHandlers Storages => (MMOServerStorageHandlers)ServerStorageHandlers!;

    private DatabaseNetworkManager Database => MMOServerInstance.Singleton!.databaseNetworkManager!;

    private SavingRounds Rounds => rounds ??= MakeRounds();

    /// <summary>Serves a map until it is told to end.</summary>
    public bool StartMap(BaseMapInfo map)
    {
        SetMapInfo(map);
        Assets.onlineScene = map.SceneName;
        maxConnections = int.MaxValue;
        return StartServer();
    }

    /// <summary>All are saved for the last time, and told why they have to go.</summary>
    public async Task EndMap(UITextKeys reason)
    {
        if (IsEnding)
            return;
        IsEnding = true;
        ClusterClient.OnAppStop();
        var kept = await Task.WhenAll(ServerUserHandlers!.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>().Select(character => LetGo(character)));
        if (kept.Contains(false))
        {
            Log.Error($"{Name}: not everybody could be saved");
            Environment.ExitCode = 1;
        }
        foreach (var player in Players)
            KickClient(player.ConnectionId, reason);
        await Wait.Frame;
        StopServer();
    }

    public override void OnStartServer()
    {
        base.OnStartServer();
        ClusterClient.Secret = clusterSecret;
        Introduce().Forget(MainLoop.Quit); // nobody would ever find it
    }

    public override void OnStopServer()
    {
        ClusterClient.OnAppStop();
        arriving.Clear();
        leaving.Clear();
        base.OnStopServer();
    }

    protected override void OnFrame()
    {
        if (IsServer)
            ClusterClient.Poll();
        base.OnFrame();
        if (!IsServer)
            return;
        if (Rounds.IsOver)
        {
            GiveUp();
        }
        else if (Time.UnscaledNow - lastSaveTime > autoSaveDuration)
        {
            lastSaveTime = Time.UnscaledNow;
            Rounds.Begin();
            HandInGuildExp();
            // Slow frames count for less than they take, and the next map shows the same sky.
            GameInstance.Singleton.DayNightTimeUpdater.InitTimeOfDay(this);
            EndIfDeserted();
        }
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (IsServer)
            ClusterClient.Flush();
    }

    // Players come at once, and can't be let in without the database.
    private async Task Introduce()
    {
        await Wait.Until(() => IsAllocate || Database.IsClientConnected || !IsServer);
        if (IsServer && !IsEnding)
            ClusterClient.OnAppStart();
    }

    // Nobody here may be saved any more, because some may carry what belongs to the one who is elsewhere.
    private void GiveUp()
    {
        if (hasGivenUp)
            return;
        hasGivenUp = IsEnding = true;
        Log.Error($"{Name}: another server has a character of this map, so this one ends");
        foreach (var player in Players)
            KickClient(player.ConnectionId, UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR);
        Environment.ExitCode = 1;
        MainLoop.Quit();
    }

    private SavingRounds MakeRounds()
    {
        var made = new SavingRounds(Database, CollectSaves);
        made.Kept += keptGoods.Keep;
        made.Kept += ForgetLeft;
        return made;
    }

    private List<UpdateCharacterReq> CollectSaves(bool isWhole)
    {
        SaveBuildings();
        Storages.SaveReserved();
        var saves = new List<UpdateCharacterReq>(leaving.Values);
        foreach (var character in ServerUserHandlers!.GetPlayerCharacters())
        {
            if (character is not BasePlayerCharacterEntity entity || !entity.Exists())
                continue;
            // Should the answer get lost, somebody who stays has to tell what became of them.
            var isWitness = saves.Count == leaving.Count;
            if (isWhole || isWitness || exchanging.Contains(entity.Id) || Storages.HasReserved(entity.Id) || !keptGoods.AreThoseOf(entity))
                saves.Add(MakeSave(entity));
        }
        return saves;
    }

    private UpdateCharacterReq MakeSave(BasePlayerCharacterEntity entity)
    {
        var character = entity.CloneTo(new PlayerCharacterData())!;
        if (gains.TryGetValue(entity.Id, out var gain))
            gain(character);
        // Whoever leaves a battle royale leaves its gifts there, however he goes.
        if (CurrentMapInfo is BattleRoyaleMapInfo)
            character.Buffs = [.. character.Buffs.Where(buff => buff.type != BuffType.SkillBuff)];
        return new UpdateCharacterReq
        {
            CharacterData = character,
            SummonBuffs = SummonBuffsSaveData.Collect(entity.Summons),
        };
    }
}
