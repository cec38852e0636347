using Attribute = Torvane.Attribute;

/// <summary>A fresh game instance with its defaults and no data.</summary>
public abstract class GameTest : EngineTest
{
    protected GameTest()
    {
        GameInstance.Singleton = null!;
        GameInstance.CurrentSceneName = null;
        BaseGameNetworkManager.CurrentMapInfo = null;
        Game = new GameObject("Game").Add<GameInstance>();
        // It would load the real data when it starts.
        Game.IsEnabled = false;
    }

    protected GameInstance Game { get; }

    protected static T Make<T>(string id) where T : BaseGameData, new() => new() { Name = id, defaultTitle = id };

    protected static Attribute MakeAttribute(string id) => Make<Attribute>(id);
}
