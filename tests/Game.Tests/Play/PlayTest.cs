namespace Play;

/// <summary>The real game with its real world, played without a window.</summary>
public abstract class PlayTest : EngineTest
{
    protected PlayTest()
    {
        Time.Provider = new SteppedTime(new(2027, 3, 3, 12, 0, 0, TimeSpan.Zero)); // a day like any other, on a machine that never lags
        InputManager.Reset();
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        AssetController.IsRawMapAssetsLoaded = true; // else the first test of a process enters a frame later, and all chances differ
        Assets.Instantiate("GameInstance");
        try
        {
            StepUntil(() => GameInstance.CurrentState == AppState.Home, "the data isn't loaded");
        }
        catch
        {
            // Nobody disposes of a test that can't begin, and the runner would wait on the game's thread for ever.
            base.Dispose();
            throw;
        }
        new GameObject("Main").Add<MainController>();
        Manager = MakeManager(new GameObject("Network"));
    }

    protected LanRpgNetworkManager Manager { get; }

    protected virtual LanRpgNetworkManager MakeManager(GameObject network) => network.Add<LanRpgNetworkManager>();

    protected static BasePlayerCharacterEntity Hero => (BasePlayerCharacterEntity)GameInstance.PlayingCharacterEntity!;

    public static PlayerCharacterData NewCharacter(string className, string name)
    {
        var playerClass = GameInstance.PlayerCharacters.Values.Single(player => player.Id == className);
        var entityId = GameInstance.PlayerCharacterEntities.Keys.First();
        return new PlayerCharacterData { Id = name }.SetNewPlayerCharacterData(name, playerClass.DataId, entityId, 0).SetFirstHotkeys();
    }

    protected void PlayAlone(PlayerCharacterData character, bool hasLookedAround = true)
    {
        Manager.selectedCharacter = character;
        Manager.startType = GameStartType.SinglePlayer;
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");
        if (hasLookedAround)
            Hero.IsImmune = false;
    }

    /// <summary>Between the fire and the well there is room to build.</summary>
    protected static void GoToTheSquare() => Hero.Teleport(new Vector3(112, 5.7f, 110.5f), Angles.FromEuler(0, 205, 0), true);

    /// <summary>From now on people can be hurt wherever they are.</summary>
    protected static void EndSafeAreas()
    {
        foreach (var area in Scenes.FindAll<SafeArea>().ToArray())
            area.GameObject.Destroy();
        Step();
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
            player.IsInSafeArea = false;
    }

    /// <summary>From now on keys steer the hero.</summary>
    protected static void TakeControls()
    {
        InputSettingManager.Singleton?.GameObject.DestroyNow(); // the one of the test before
        Assets.Instantiate("Settings/Input");
    }

    /// <summary>Nobody roams the land any more.</summary>
    protected static void EndBeasts()
    {
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>().ToArray())
            area.GameObject.Destroy();
        foreach (var monster in Scenes.FindAll<BaseMonsterCharacterEntity>().ToArray())
            monster.NetworkDestroy();
    }

    /// <summary>A beast or somebody else of that kind.</summary>
    protected BaseMonsterCharacterEntity Put(string kind, Vector3 place, Quaternion? rotation = null)
    {
        var template = GameInstance.MonsterCharacterEntities.Values.First(entity => entity.GameObject.Name == kind);
        var identity = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, place, rotation ?? Quaternion.Identity)!;
        Manager.Assets.NetworkSpawn(identity);
        return identity.Get<BaseMonsterCharacterEntity>()!;
    }

    /// <summary>A beast that hunts the hero.</summary>
    protected BaseMonsterCharacterEntity Release(string kind, Vector3 place)
    {
        var beast = Put(kind, place);
        beast.SetSpawnPosition(place);
        beast.SetAttackTarget(Hero);
        return beast;
    }

    protected static void StepUntil(Func<bool> isDone, string complaint, double seconds = 20)
    {
        // With a window, some work is done beside the game, and takes longer while others work, too.
        var longest = MainLoop.HasWindow ? seconds * 20 : seconds;
        for (var passed = 0.0; !isDone(); passed += 0.05)
        {
            Assert.True(passed < longest, complaint);
            Step();
            if (MainLoop.HasWindow)
                Thread.Sleep(20);
        }
    }

    public override void Dispose()
    {
        Manager.StopHost();
        Step(2);
        base.Dispose();
    }
}
