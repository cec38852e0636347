using System.Diagnostics;
using Engine.Storage;

namespace Play;

/// <summary>
/// A game that plays itself as fast as the machine can. It goes on with the character that is saved in its folder, and
/// tells once a minute of game time how it stands.
/// </summary>
public static class LongGame
{
    private const double Frame = 0.05;

    public static int Run(int minutes, string folder, string className)
    {
        var errors = 0;
        Log.ToConsole = false;
        Log.Written += line =>
        {
            if (line.Kind < Engine.LogKind.Error)
                return;
            errors++;
            Console.Error.WriteLine(line);
        };
        MainLoop.Reset();
        AppFolders.Data = folder;
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        while (GameInstance.CurrentState != AppState.Home)
            MainLoop.Step(Frame);
        new GameObject("Main").Add<MainController>();
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        manager.selectedCharacter = GameInstance.Singleton.SaveSystem.LoadCharacters().FirstOrDefault() ?? PlayTest.NewCharacter(className, "Ada");
        manager.startType = GameStartType.SinglePlayer;
        manager.StartGame();
        while (!GameInstance.PlayingCharacterEntity.Exists())
            MainLoop.Step(Frame);
        using var player = new AutomaticPlayer();
        Console.WriteLine(player);
        for (var minute = 1; minute <= minutes; minute++)
        {
            var slowest = TimeSpan.Zero;
            for (var time = 0.0; time < 60; time += Frame)
            {
                var start = Stopwatch.GetTimestamp();
                MainLoop.Step(Frame);
                var elapsed = Stopwatch.GetElapsedTime(start);
                slowest = elapsed > slowest ? elapsed : slowest;
                player.Update();
            }
            while (!GameInstance.PlayingCharacterEntity.Exists())
                MainLoop.Step(Frame);
            Console.WriteLine($"{player}; slowest frame {slowest.TotalMilliseconds:0} ms");
        }
        manager.StopHost();
        return errors == 0 ? 0 : 1;
    }
}
