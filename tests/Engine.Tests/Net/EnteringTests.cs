/*
 * Plays a server and a guest as two worlds in one process and checks what the guest does when the
 * server stops or changes scene while the guest is still entering. World only notes the scenes it
 * is asked to load, so the second test reports start and end of loading by hand through
 * LoadSceneStart and LoadSceneDone. Meet returns as soon as the guest has been asked for its first
 * scene, before that scene is reported as done.
 */
using Engine;
using Engine.Net;

/// <summary>On the way into a scene the server may be lost, or go on to the next one.</summary>
public sealed class EnteringTests : EngineTest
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
        var (host, guest) = Meet();
        host.StopServer();
        // The guest never reported Arena as done; it has to turn to its offline scene without
        // that.
        Await(() => guest.Scenes.Count == 2);
        Assert.Equal(["Arena", "Start"], guest.Scenes);
    }

    [Fact]
    public void Whoever_reports_ready_just_when_the_server_goes_on_gets_into_the_next_scene()
    {
        var (host, guest) = Meet();
        host.ServerSceneChange("Camp");
        host.LoadSceneStart("Camp", true);
        guest.LoadSceneStart("Arena", true);
        // Both ends finish together, so the guest reports ready for Arena while the server is
        // already in Camp. It must then be sent on to Camp and not be left behind.
        Finish(Task.WhenAll(host.LoadSceneDone("Camp", true), guest.LoadSceneDone("Arena", true)));
        Await(() => guest.Scenes.Count == 2);
        guest.LoadSceneStart("Camp", true);
        Finish(guest.LoadSceneDone("Camp", true));
        Pass();
        Assert.True(host.Players.Single().IsReady);
        // Requests can overtake each other: that it began to load may be heard last.
        guest.Client.SendRequest<SceneNumberMessage, EmptyMessage>(WorldRequests.ClientNotReady, new() { number = 2 }, null);
        Pass();
        Assert.True(host.Players.Single().IsReady);

        static void Pass()
        {
            var frames = 0;
            // True at the 101st check, which gives messages time to arrive where there is no
            // visible result to wait for.
            Await(() => ++frames > 100);
        }
    }

    private static (World Host, World Guest) Meet()
    {
        var (host, guest) = (Make("host"), Make("guest"));
        host.Assets.onlineScene = "Arena";
        guest.Assets.offlineScene = "Start";
        Assert.True(host.StartServer());
        // The host was started on port 0, so its real port is known only now.
        guest.networkPort = host.Server.Port;
        Assert.True(guest.StartClient());
        Await(() => guest.Scenes.Count == 1);
        return (host, guest);
    }

    private static World Make(string name)
    {
        var world = new GameObject(name).Add<World>();
        world.networkPort = 0;
        return world;
    }
}
