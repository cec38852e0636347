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

    /// <param name="begun">Minutes that have been played before; houses grow by the clock.</param>
    /// <param name="level">Of a new character.</param>
    public static int Run(int minutes, string folder, string className, int begun, int level)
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
        var (clock, start) = (new MovedTime(TimeSpan.FromMinutes(begun)), Stopwatch.GetTimestamp());
        Time.Provider = clock;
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
        Grow((BasePlayerCharacterEntity)GameInstance.PlayingCharacterEntity!, className, level);
        using var player = new AutomaticPlayer();
        Console.WriteLine(player);
        for (var minute = 1; minute <= minutes; minute++)
        {
            var slowest = TimeSpan.Zero;
            for (var time = 0.0; time < 60; time += Frame)
            {
                var began = Stopwatch.GetTimestamp();
                MainLoop.Step(Frame);
                var elapsed = Stopwatch.GetElapsedTime(began);
                slowest = elapsed > slowest ? elapsed : slowest;
                player.Update();
            }
            while (!GameInstance.PlayingCharacterEntity.Exists())
                MainLoop.Step(Frame);
            SaveFile.Finish(); // at this speed the disk falls behind
            clock.Offset = TimeSpan.FromMinutes(begun + minute) - Stopwatch.GetElapsedTime(start);
            Console.WriteLine($"{player}; slowest frame {slowest.TotalMilliseconds:0} ms{Marathon.News}{player.TellNews()}");
        }
        manager.StopHost();
        return errors == 0 ? 0 : 1;
    }

    // With about as much gold and the things that somebody has who came that far.
    private static void Grow(BasePlayerCharacterEntity hero, string className, int level)
    {
        if (hero.Level >= level)
            return;
        while (hero.Level < level)
            hero.RewardExp(hero.GetNextLevelExp() - hero.Exp, 1, RewardGivenType.None, 1, 1);
        hero.Gold += 1500 * level;
        UsualThings.Wear(hero, className, 1, level);
    }
}
