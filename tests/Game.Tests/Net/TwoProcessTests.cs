/*
 * Runs a server in the test process and starts Visitor as a second process that connects to it.
 * The visitor's printed lines are collected, and each step changes the host's world and waits
 * until the latest line matches. Neither side moves unless it is stepped, so Until keeps the host
 * running while it waits.
 */
using System.Diagnostics;

namespace Net;

/// <summary>A headless host here, and a client in a process of its own.</summary>
public sealed class TwoProcessTests : GameTest
{
    private readonly VillageManager manager;
    /// <summary>
    /// Filled by the process's output event on another thread, so each access takes a lock on it.
    /// </summary>
    private readonly List<string> told = [];
    private Process? visitor;

    public TwoProcessTests()
    {
        Assets.Open(Visitor.Folder);
        manager = VillageManager.Make();
        // Port 0 lets the system choose a free one; Visit reads the real number from the server
        // afterwards.
        manager.networkPort = 0;
        manager.Assets.onlineScene = "Village";
        Assert.True(manager.StartServer());
        manager.SetMapInfo("Village");
    }

    public override void Dispose()
    {
        // Closing the input ends the visitor's loop, so it can leave by itself while the server is
        // still up; the wait is limited to five seconds.
        visitor?.StandardInput.Close();
        visitor?.WaitForExit(5000);
        visitor?.Dispose();
        manager.StopServer();
        base.Dispose();
    }

    [Fact]
    public void A_client_sees_the_map_and_follows_its_changes()
    {
        // The NPC is listed before the wait for readiness, so it is there when the map's objects
        // are made.
        GameInstance.MapNpcs["Village"] = [new Npc { entityPrefab = GameInstance.NpcEntities.Values.Single(), title = "Anna" }];
        Until(() => manager.IsReadyToInstantiatePlayers);
        Visit();
        Expect("Anna, Gate 0 at 1, Well 0 at 5");

        var gate = Scenes.FindAll<Lamp>().Single(lamp => lamp.Name == "Gate");
        gate.Light = 3;
        Expect("Anna, Gate 3 at 1, Well 0 at 5");
        gate.PointClickMovement(new Vector3(7, 0, 0));
        Expect("Anna, Gate 3 at 7, Well 0 at 5");

        var lantern = manager.Assets.GetObjectInstance(
            GameInstance.OtherNetworkObjectPrefabs.Keys.Single(), new Vector3(2, 0, 0), Quaternion.Identity)!.Get<Lamp>()!;
        // The title is set before spawning, so the first sight the client has of the lantern can
        // already carry it.
        lantern.Title = "Light of home";
        manager.Assets.NetworkSpawn(lantern.Identity);
        Scenes.FindAll<Lamp>().Single(lamp => lamp.Name == "Well").NetworkDestroy();
        Expect("Anna, Gate 3 at 7, Light of home 0 at 2");
    }

    private void Visit()
    {
        visitor = Process.Start(new ProcessStartInfo("dotnet", [typeof(Visitor).Assembly.Location, $"{manager.Server.Port}"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            UseShellExecute = false,
        })!;
        // Subscribed before reading begins, so no line is missed. Data is null when the stream
        // ends, which is stored as an empty line.
        visitor.OutputDataReceived += (_, line) =>
        {
            lock (told)
                told.Add(line.Data ?? "");
        };
        visitor.BeginOutputReadLine();
    }

    private void Expect(string line)
    {
        var last = "";
        Until(() =>
        {
            lock (told)
                last = told.LastOrDefault("");
            return last == line;
        }, () => $"the client sees: {last}");
        // The host must describe its own world the same way, so a line can't pass on the client's
        // view alone.
        Assert.Equal(line, Visitor.Describe(manager));
    }

    private static void Until(Func<bool> condition, Func<string>? message = null)
    {
        // Allows up to 20,000 rounds of at least 5 ms, so about 100 seconds or more before giving
        // up.
        for (var i = 0; i < 20_000 && !condition(); i++)
        {
            Thread.Sleep(5);
            Step(1, 0.02);
        }
        // The condition is evaluated once more before the message is built, so a failure reports
        // the latest line seen.
        Assert.True(condition(), message?.Invoke());
    }
}
