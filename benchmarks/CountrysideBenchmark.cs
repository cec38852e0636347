/*
 * Loads the game, starts a single-player host with a new character and measures its frames for
 * time and allocated bytes. The order matters: game data first, then the controller and the
 * network manager, and measuring begins after the player's entity exists and ten seconds of play
 * have passed.
 */
using Engine;
using Torvane;

/// <summary>The countryside with all that lives there, as a host without a window runs it for one player in its middle.</summary>
public sealed class CountrysideBenchmark : IBenchmark
{
    private const double Frame = 1 / 30.0;

    public string Name => "countryside";

    public bool Run()
    {
        Log.ToConsole = false;
        MainLoop.Reset();
        Time.Provider = new SteppedTime();
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        StepUntil(() => GameInstance.CurrentState == AppState.Home);
        new GameObject("Main").Add<MainController>();
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        // Keeps automatic saving out of the measured frames.
        manager.autoSaveDuration = float.MaxValue;
        manager.selectedCharacter = new PlayerCharacterData { Id = "Ada" }
            .SetNewPlayerCharacterData("Ada", GameInstance.PlayerCharacters.Keys.First(), GameInstance.PlayerCharacterEntities.Keys.First(), 0);
        manager.startType = GameStartType.SinglePlayer;
        manager.StartGame();
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists());
        for (var i = 0; i < 300; i++)
            MainLoop.Step(Frame);

        var time = Measure.Microseconds(() => MainLoop.Step(Frame), 600);
        var bytes = Measure.Bytes(() => MainLoop.Step(Frame), 600);
        Console.WriteLine($"   {manager.GameEntityCount} entities; the best frame {time:F0} us, allocated a frame: {bytes:F0} bytes");
        manager.StopHost();
        // A frame has to stay below 4 ms and 1,000 bytes, both at once.
        return time < 4000 && bytes < 1000;
    }

    /// <summary>
    /// Gives up without an error after 2,000 steps, about 67 seconds of play, and the caller goes
    /// on either way.
    /// </summary>
    private static void StepUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 2000 && !isDone(); i++)
            MainLoop.Step(Frame);
    }
}
