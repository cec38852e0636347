/*
 * Runs the network on both sides, host and guest, with the same templates and scene objects.
 * Prepare must come before the start, as it registers the templates and names the online scene. To
 * end, StopBoth tells the guest, which picks a moment three seconds ahead on the server's clock
 * and sends it back, so that both report at the same time. Requests and their answers are counted
 * for a balance at the end.
 */
using Engine;
using Engine.Net;

/// <summary>One side of the proof: both have the same templates and the same scene.</summary>
public sealed class PeerWorld : WorldNetworkManager
{
    private const int SceneThings = 5;
    private const ushort StopMessage = 200;
    private const ushort StoppedMessage = 201;
    private const ushort EchoRequest = 100;

    private readonly List<GameObject> sceneThings = [];
    /// <summary>
    /// The largest value keeps IsTimeToReport false until a moment is agreed.
    /// </summary>
    private long reportAt = long.MaxValue;
    private NetworkPlayer? guest;

    public List<int> Templates { get; } = [];

    /// <summary>The client in the other process, while it is ready.</summary>
    public NetworkPlayer? Guest => guest is { IsReady: true } ? guest : null;

    public int Scenes { get; private set; }

    public bool IsStopped { get; private set; }

    public int Requests { get; private set; }

    public int Answers { get; private set; }

    public bool IsTimeToReport => ServerTimestamp >= reportAt;

    public void Prepare()
    {
        // One template has pooling size 0 and one has 5, so Thing must also cope with being set up
        // again.
        foreach (var poolingSize in new[] { 0, 5 })
        {
            var template = new GameObject($"Thing{poolingSize}", null, new Transform(), false, true).Add<NetworkIdentity>();
            template.poolingSize = poolingSize;
            template.Add<Thing>();
            Assets.RegisterPrefab(template);
            Templates.Add(template.HashAssetId);
        }
        Assets.onlineScene = "Arena";
    }

    /// <summary>
    /// Needs a ready guest, otherwise Guest is null and this throws.
    /// </summary>
    public void StopBoth() => Server.Send(Guest!.ConnectionId, StopMessage, writer => writer.WriteLong(ServerTimestamp));

    public void Ask(int size)
    {
        Requests++;
        var text = new string('a', size);
        Client.SendRequest<TextMessage, TextMessage>(EchoRequest, new TextMessage { text = text }, (_, code, answer) =>
        {
            Answers++;
            // The echo must return the very text, even one of length zero.
            Faults.Check(code == ResponseCode.Success && answer.text == text, $"a request ended as {code} with {answer.text?.Length} letters");
        });
    }

    public override async Task LoadSceneRoutine(string sceneName, bool online)
    {
        // Messages can arrive during these frames, before the new scene objects exist.
        await Wait.Frames(5);
        Scenes++;
        LoadSceneStart(sceneName, online);
        foreach (var old in sceneThings)
            old.Destroy();
        sceneThings.Clear();
        for (var i = 1; i <= SceneThings; i++)
        {
            // Numbers 1000001 to 1000005 are the same in both processes and in each scene, so a
            // number names the same object on either side.
            var thing = new GameObject($"Scene{i}") { PlaceNumber = (uint)(1_000_000 + i) };
            thing.Add<NetworkIdentity>();
            thing.Add<Thing>();
            sceneThings.Add(thing);
        }
        await LoadSceneDone(sceneName, online);
    }

    public override async Task<bool> DeserializeClientReadyData(long connectionId, NetReader reader)
    {
        await Wait.Frame;
        // The reader is used only after a frame has passed, so this also proves that its data
        // outlasts the wait.
        Faults.Check(reader.ReadInt() == 77, "the client's data is lost");
        // The host's own client is passed over; only a connection from elsewhere becomes the
        // guest.
        if (connectionId != ClientConnectionId && TryGetPlayer(connectionId, out var player))
            guest = player;
        return true;
    }

    public override void SerializeClientReadyData(NetWriter writer) => writer.WriteInt(77);

    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.RegisterResponse<TextMessage, TextMessage>(EchoRequest);
        Server.RegisterRequest<TextMessage, TextMessage>(EchoRequest, async (_, request, answer) =>
        {
            await Wait.Frame;
            answer(ResponseCode.Success, request);
        });
        Client.RegisterMessage(StopMessage, context =>
        {
            IsStopped = true;
            reportAt = ServerTimestamp + 3000; // a busy machine needs more than the line
            Client.Send(StoppedMessage, writer => writer.WriteLong(reportAt));
        });
        // Quiet seconds have passed on both sides when both report.
        Server.RegisterMessage(StoppedMessage, context => reportAt = context.Reader.ReadLong());
    }
}
