/*
 * Follows a guest by the scene names his manager asks for, which World notes in place of opening
 * them. Connecting to the host must bring the host's online scene, and stopping the host must
 * bring the guest's own offline scene.
 */
using Engine;
using Engine.Net;

/// <summary>Whoever loses his server on the way into a scene goes back to where he came from.</summary>
public sealed class LostWhileEnteringTests : EngineTest
{
    private sealed class World : WorldNetworkManager
    {
        public readonly List<string> Scenes = [];

        public override Task LoadSceneRoutine(string sceneName, bool online)
        {
            Scenes.Add(sceneName);
            return Task.CompletedTask; // opening it would take a while
        }
    }

    [Fact]
    public void Nobody_waits_for_a_scene_whose_server_is_gone()
    {
        var (host, guest) = (Make("host"), Make("guest"));
        host.Assets.onlineScene = "Arena";
        guest.Assets.offlineScene = "Start";
        Assert.True(host.StartServer());
        // With port 0 the host's real number is known only once its server has started.
        guest.networkPort = host.Server.Port;
        Assert.True(guest.StartClient());
        Until(() => guest.Scenes.Count == 1);
        host.StopServer();
        Until(() => guest.Scenes.Count == 2);
        Assert.Equal(["Arena", "Start"], guest.Scenes);
    }

    private static World Make(string name)
    {
        var world = new GameObject(name).Add<World>();
        world.networkPort = 0;
        return world;
    }

    private static void Until(Func<bool> holds)
    {
        // Up to 20,000 rounds give the sockets at least 40 seconds of real time.
        for (var i = 0; i < 20_000 && !holds(); i++)
        {
            Step(1, 0.01);
            Thread.Sleep(2);
        }
        Assert.True(holds());
    }
}
