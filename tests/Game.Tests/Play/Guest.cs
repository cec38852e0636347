using System.Collections.Concurrent;
using System.Diagnostics;
using Engine.Storage;

namespace Play;

/// <summary>
/// A process of its own: another player, who joins a host, does what he is told and says what he sees, a line for each thing
/// that has changed.
/// </summary>
public sealed class Guest
{
    private readonly ConcurrentQueue<string?> orders = new();
    private readonly Dictionary<string, string> said = [];
    private readonly LanRpgNetworkManager manager;
    private readonly Chronicle chronicle;
    private AutomaticPlayer? player;
    private string task = "";
    private double nextTry;
    private int errors;

    private Guest(int port, string className, string name)
    {
        Log.ToConsole = false;
        Log.Written += line =>
        {
            Console.Error.WriteLine(line);
            errors += line.Kind >= Engine.LogKind.Error ? 1 : 0;
        };
        MainLoop.Reset();
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-guest").FullName;
        GameInstance.CurrentState = AppState.InitialGame;
        Scenes.Open("Initialize");
        while (GameInstance.CurrentState != AppState.Home)
            MainLoop.Step(0.05);
        manager = (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;
        chronicle = new Chronicle(manager);
        manager.selectedCharacter = PlayTest.NewCharacter(className, name);
        manager.startType = GameStartType.Client;
        GameInstance.Singleton.NetworkSetting.networkPort = port;
        manager.StartGame();
    }

    private static BasePlayerCharacterEntity? Hero => GameInstance.PlayingCharacterEntity;

    public static int Run(int port, string className, string name)
    {
        var guest = new Guest(port, className, name);
        new Thread(guest.ReadOrders) { IsBackground = true }.Start();
        guest.Play();
        guest.manager.StopClient();
        Directory.Delete(AppFolders.Data, true);
        return 0;
    }

    private void ReadOrders()
    {
        string? order;
        do
            orders.Enqueue(order = Console.In.ReadLine());
        while (order is not null);
    }

    private void Play()
    {
        var clock = Stopwatch.StartNew();
        while (true)
        {
            Thread.Sleep(10);
            var passed = clock.Elapsed.TotalSeconds;
            clock.Restart();
            MainLoop.Step(Math.Min(passed, 0.1));
            if (orders.TryDequeue(out var order))
            {
                if (order is null)
                    return;
                task = order;
                nextTry = 0;
            }
            if (task == "fight")
                (player ??= new AutomaticPlayer()).Update();
            else if (Time.RealNow >= nextTry)
                Try();
            Report();
        }
    }

    // An order is carried out again and again, because what it needs may still be on its way.
    private void Try()
    {
        nextTry = Time.RealNow + 0.5;
        if (task == "join" && !manager.IsNetworkActive)
            manager.StartGame();
        if (!Hero.Exists())
            return;
        if (BasePlayerCharacterController.Singleton is PlayerCharacterController { AutoCombat: true } controller)
            controller.SetAutoCombat(false);
        switch (task)
        {
            case "walk":
                Hero.PointClickMovement(Vector3.Zero);
                break;
            case "pick up":
                Hero.CallServerPickupNearbyItems();
                break;
            case "wear" when Hero.NonEquipItems.ToList().FindIndex(item => item.GetArmorItem() is not null) is >= 0 and var index:
                GameInstance.ClientInventoryHandlers!.RequestEquipItem(Hero, index, Hero.EquipWeaponSet, null, null);
                break;
            case "respawn":
                GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
                break;
            case "leave":
                manager.StopClient();
                break;
        }
    }

    private void Report()
    {
        var states = chronicle.Tell();
        states["Bob's blows"] = $"{chronicle.BlowsOf("Bob")}";
        states["kills"] = $"{player?.Kills ?? 0}";
        states["errors"] = $"{errors}";
        states["screen"] = UISceneGlobal.Singleton is { IsAsking: true } ? $"{GameInstance.CurrentSceneName} with a dialog" : $"{GameInstance.CurrentSceneName}";
        foreach (var gone in said.Keys.Except(states.Keys).ToArray())
        {
            said.Remove(gone);
            Console.WriteLine($"{gone}:");
        }
        foreach (var (subject, state) in states)
        {
            if (said.TryGetValue(subject, out var before) && before == state)
                continue;
            said[subject] = state;
            Console.WriteLine($"{subject}:{state}");
        }
    }
}
