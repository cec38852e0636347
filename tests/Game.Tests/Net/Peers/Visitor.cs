/*
 * Runs a client that connects to a local port given as the first argument and steps the game until
 * standard input closes. Each change in the spawned objects is printed as one line on standard
 * output, which the host's test reads. Describe is shared with that test, so both sides word the
 * same world alike.
 */
using Engine.Net;

namespace Net;

/// <summary>A process of its own that joins a village and writes down what it sees, until its input ends.</summary>
public static class Visitor
{
    public static int Main(string[] arguments)
    {
        var isOver = false;
        // ReadLine blocks, so it waits on a background thread, which can't keep the process alive;
        // null means the input was closed.
        new Thread(() => isOver = Console.In.ReadLine() is null) { IsBackground = true }.Start();
        Log.ToConsole = false;
        // The log goes to the error stream, so standard output carries nothing but descriptions.
        Log.Written += line => Console.Error.WriteLine(line);
        MainLoop.Reset();
        Assets.Open(Folder);
        new GameObject("Game").Add<GameInstance>();
        var manager = VillageManager.Make();
        manager.StartClient("127.0.0.1", int.Parse(arguments[0]));
        var seen = "";
        while (!isOver)
        {
            Thread.Sleep(5);
            MainLoop.Step(0.02);
            var sees = Describe(manager);
            if (sees != seen)
                Console.WriteLine(seen = sees);
        }
        manager.StopClient();
        return 0;
    }

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "Net", "content");

    /// <summary>
    /// Ordinal sorting makes the text independent of spawn order and culture, so two processes can
    /// be compared by string.
    /// </summary>
    public static string Describe(WorldNetworkManager manager) =>
        string.Join(", ", manager.Assets.SpawnedObjects.Select(Describe).Order(StringComparer.Ordinal));

    private static string Describe(NetworkIdentity identity) => identity.Get<BaseGameEntity>() switch
    {
        Lamp lamp => $"{lamp.Title} {lamp.Light} at {lamp.Transform.Position.X:0.#}",
        { } entity => entity.Title,
        _ => "?",
    };
}
