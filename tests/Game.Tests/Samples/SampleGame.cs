/*
 * Builds a whole game from a Sample, starts it alone, as host or as client, and runs it frame by
 * frame. The constructor resets the static state of the engine first, then loads the game and its
 * input, and only then makes the character, so one process can hold one such game at a time. Start
 * comes next, then Step for each frame, and Dispose at the end. Errors in the log are gathered all
 * the while and decide, with the player's own goals, whether the game is fine.
 */
using Engine.Storage;

namespace Samples;

/// <summary>A game from the gallery in one process, without a window. Its clock moves only when it is stepped.</summary>
public sealed class SampleGame : IDisposable
{
    private const double Frame = 0.05;

    private readonly SamplePlayer player;
    private readonly List<string> complaints = [];

    public SampleGame(string name, string characterName)
    {
        MainLoop.Reset();
        Time.Provider = new SteppedTime();
        Log.ToConsole = false;
        Log.Written += line =>
        {
            // The first line is enough for the report; a stack trace would follow it.
            if (line.Kind >= Engine.LogKind.Error)
                complaints.Add($"{line}".Split('\n')[0]);
        };
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-sample").FullName;
        InputManager.Reset();
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        var sample = Sample.All[name];
        player = sample.MakePlayer();
        Assets.Instantiate(sample.Game);
        Assets.Instantiate(sample.Input);
        // The character's class and entity are looked up below, so the game has to have finished
        // loading.
        Until(() => GameInstance.CurrentState == AppState.Home);
        var playerClass = Assets.Load<PlayerCharacter>(sample.PlayerClass)!;
        GameInstance.AddCharacters([playerClass]);
        var playerEntity = sample.PlayerEntity is { } entity
            ? Assets.Load<BasePlayerCharacterEntity>(entity)!
            : GameInstance.PlayerCharacterEntities.Values.First();
        GameInstance.AddCharacterEntities([playerEntity]);
        GameInstance.PrepareRelatedData();
        new GameObject("Main").Add<MainController>();
        Manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        var character = new PlayerCharacterData { Id = characterName }
            .SetNewPlayerCharacterData(characterName, playerClass.DataId, playerEntity.EntityId, 0);
        // The ids count from 1: the first item gets "1", the second "2".
        foreach (var item in sample.Hotkeys)
            character.Hotkeys.Add(new() { hotkeyId = $"{character.Hotkeys.Count + 1}", type = HotkeyType.Item, relateId = item });
        Manager.selectedCharacter = character.SetFirstHotkeys();
    }

    public LanRpgNetworkManager Manager { get; }

    /// <summary>What the player did, and what went wrong.</summary>
    public string Report =>
        $"{(GameInstance.PlayingCharacterEntity.Exists() ? player : "nobody is there")}, {complaints.Count} errors {string.Join("; ", complaints.Take(3))}";

    /// <summary>He did everything that this game is there for, and nothing went wrong.</summary>
    public bool IsFine => player.HasDoneAll && complaints.Count == 0;

    public void Start(GameStartType role, int port = 0)
    {
        GameInstance.Singleton.NetworkSetting.networkPort = port;
        Manager.startType = role;
        if (!Manager.StartGame())
            throw new InvalidOperationException("The game doesn't start");
    }

    /// <summary>One frame of a player who knows what to do.</summary>
    public void Step()
    {
        // Keys and mouse are set before the frame runs, so that this frame already sees them.
        if (GameInstance.PlayingCharacterEntity.Exists())
            player.Update();
        MainLoop.Step(Frame);
    }

    public void Dispose()
    {
        // One more frame runs after the stop, while the player still listens. The folder goes
        // last, when nothing is being written into it.
        Manager.StopHost();
        MainLoop.Step(Frame);
        player.Dispose();
        SaveFile.List(); // waits for what is still being written
        Directory.Delete(AppFolders.Data, true);
    }

    /// <summary>
    /// Runs at most 1000 frames, which are 50 seconds of game time, and returns then even if the
    /// condition hasn't come true.
    /// </summary>
    private static void Until(Func<bool> isDone)
    {
        for (var i = 0; i < 1000 && !isDone(); i++)
            MainLoop.Step(Frame);
    }
}
