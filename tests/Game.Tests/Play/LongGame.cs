using Engine.Storage;

namespace Play;

/// <summary>
/// A whole game played by itself, as fast as the machine can: "dotnet Game.Tests.dll play 60 FOLDER [CLASS]". It goes on
/// with the character that is saved in the folder, and tells once a minute of game time how it stands.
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
        Tell(0);
        for (var minute = 1; minute <= minutes; minute++)
        {
            for (var time = 0.0; time < 60; time += Frame)
            {
                MainLoop.Step(Frame);
                player.Update();
            }
            Tell(minute);
        }
        manager.StopHost();
        return errors == 0 ? 0 : 1;

        void Tell(int minute) => Console.WriteLine($"{minute}: {player}, {errors} errors");
    }
}
