using Engine.Net;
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
            if (line.Kind >= Engine.LogKind.Error)
                complaints.Add($"{line}".Split('\n')[0]);
        };
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-sample").FullName;
        InputManager.Reset();
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        var (game, input, className) = name switch
        {
            "Range" => ("Samples/RangeGame", "Samples/ShooterInput", "Marksman"),
            _ => throw new ArgumentException($"There is no game called {name}"),
        };
        player = new Sharpshooter();
        Assets.Instantiate(game);
        Assets.Instantiate(input);
        Until(() => GameInstance.CurrentState == AppState.Home);
        var playerClass = Assets.Load<PlayerCharacter>(className)!;
        GameInstance.AddCharacters([playerClass]);
        GameInstance.PrepareRelatedData();
        new GameObject("Main").Add<MainController>();
        Manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        var character = new PlayerCharacterData { Id = characterName }
            .SetNewPlayerCharacterData(characterName, playerClass.DataId, GameInstance.PlayerCharacterEntities.Keys.First(), 0);
        if (className == "Marksman")
            character.Hotkeys = [Key("1", "Rifle"), Key("2", "Shotgun")];
        Manager.selectedCharacter = character.SetFirstHotkeys();

        static CharacterHotkey Key(string key, string item) => new() { hotkeyId = key, type = HotkeyType.Item, relateId = item };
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
        if (GameInstance.PlayingCharacterEntity.Exists())
            player.Update();
        MainLoop.Step(Frame);
    }

    public void Dispose()
    {
        Manager.StopHost();
        MainLoop.Step(Frame);
        player.Dispose();
        SaveFile.List(); // waits for what is still being written
        Directory.Delete(AppFolders.Data, true);
    }

    private static void Until(Func<bool> isDone)
    {
        for (var i = 0; i < 1000 && !isDone(); i++)
            MainLoop.Step(Frame);
    }
}
