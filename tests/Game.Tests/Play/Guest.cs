using Engine.Storage;

namespace Play;

/// <summary>A process of its own: a second player, who joins a host, does what he is told and says what he sees.</summary>
public static class Guest
{
    public static int Run(int port, string className)
    {
        string? order = "";
        new Thread(ReadOrders) { IsBackground = true }.Start();
        Log.ToConsole = false;
        Log.Written += line => Console.Error.WriteLine(line);
        MainLoop.Reset();
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-guest").FullName;
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        while (GameInstance.CurrentState != AppState.Home)
            MainLoop.Step(0.05);
        new GameObject("Main").Add<MainController>();
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        manager.selectedCharacter = PlayTest.NewCharacter(className, "Bob");
        manager.startType = GameStartType.Client;
        GameInstance.Singleton.NetworkSetting.networkPort = port;
        manager.StartGame();
        AutomaticPlayer? player = null;
        var said = "";
        while (order is not null)
        {
            Thread.Sleep(10);
            MainLoop.Step(0.01);
            if (order == "fight")
                (player ??= new AutomaticPlayer()).Update();
            else if (order.StartsWith("walk") && GameInstance.PlayingCharacterEntity.Exists())
                GameInstance.PlayingCharacterEntity.PointClickMovement(Vector3.Zero);
            var says = Describe(player);
            if (says != said)
                Console.WriteLine(said = says);
        }
        player?.Dispose();
        manager.StopClient();
        Directory.Delete(AppFolders.Data, true);
        return 0;

        void ReadOrders()
        {
            while (order is not null)
                order = Console.In.ReadLine();
        }
    }

    private static string Describe(AutomaticPlayer? player)
    {
        var others = Scenes.FindAll<BasePlayerCharacterEntity>().Where(other => other != GameInstance.PlayingCharacterEntity);
        return $"sees {string.Join(", ", others.Select(other => other.CharacterName))}; {player?.Kills ?? 0} kills";
    }
}
