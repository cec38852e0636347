using System.Net.Sockets;
using Engine.Net;

namespace Torvane;

// What arrives together is carried out together.
public partial class DatabaseNetworkManager
{
    private const double SecondsOfReport = 60;

    private readonly List<StoreOperation> asked = [];
    private readonly Dictionary<long, string> askers = [];
    private StoreHolders holders = new();
    private double reportedAt = Time.RealNow;
    private int frames;
    private double slowest;

    /// <summary>Map servers still have something to save.</summary>
    public bool HasHolders => askers.Values.Any(name => name.Length > 0);

    public override void OnPeerConnected(long connectionId)
    {
        base.OnPeerConnected(connectionId);
        var name = Server.GetName(connectionId);
        if (name.Length > 0)
        {
            // It asks what became of its last frame, so nothing may arrive by the old way any more.
            foreach (var (former, _) in askers.Where(asker => asker.Value == name).ToArray())
            {
                askers.Remove(former);
                Server.Disconnect(former);
            }
            holders.Come(name);
        }
        askers[connectionId] = name;
    }

    public override void OnPeerDisconnected(long connectionId, DisconnectReason reason, SocketError socketError)
    {
        // Its next connection may have come before the end of this one was noticed.
        if (askers.Remove(connectionId, out var name) && name.Length > 0 && !askers.ContainsValue(name))
            holders.Leave(name);
        base.OnPeerDisconnected(connectionId, reason, socketError);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsServer || Time.RealNow - reportedAt < SecondsOfReport)
            return;
        Log.Info($"the database has {askers.Count} servers; answers in the last minute: {frames}, the slowest after {slowest * 1000:F0} ms");
        (reportedAt, frames, slowest) = (Time.RealNow, 0, 0);
    }

    /// <summary>Answers with what the rule returns. It runs on another thread, with the rest of the frame.</summary>
    private Task Do<T>(RequestAnswer<T> answer, Func<StoreSession, T> rule) where T : new() => Ask(new StoreOperation<T>(rule, answer));

    private Task Do(RequestAnswer<EmptyMessage> answer, Action<StoreSession> rule) => Do(answer, WithoutAnswer(rule));

    /// <summary>
    /// For questions, and for wishes that nothing was given for. If one can't be, the rest of the frame is kept all the same, and the
    /// other way round: a player who asks for nonsense spoils nobody's save and keeps nobody out.
    /// </summary>
    private Task DoAside<T>(RequestAnswer<T> answer, Func<StoreSession, T> rule) where T : new() => Ask(new StoreOperation<T>(rule, answer, aside: true));

    private Task DoAside(RequestAnswer<EmptyMessage> answer, Action<StoreSession> rule) => DoAside(answer, WithoutAnswer(rule));

    private Task Ask(StoreOperation operation)
    {
        asked.Add(operation);
        return Task.CompletedTask;
    }

    private static Func<StoreSession, EmptyMessage> WithoutAnswer(Action<StoreSession> rule) => store =>
    {
        rule(store);
        return default;
    };

    /// <summary>For handlers that go on with the result, and so can't be part of a frame. False if it was refused.</summary>
    private Task<(bool IsDone, T Result)> DoAlone<T>(RequestContext context, Func<StoreSession, T> rule) where T : new()
    {
        var ending = new TaskCompletionSource<(bool, T)>();
        Submit(context.Link, [new StoreOperation<T>(rule, (code, result, _) => ending.SetResult((code == ResponseCode.Success, result)))],
            () => ending.SetCanceled());
        return ending.Task;
    }

    private void EndFrame(Link link, bool isIntact)
    {
        if (asked.Count == 0)
            return;
        var operations = asked.ToArray();
        asked.Clear();
        if (!askers.ContainsKey(link.ConnectionId))
            return;
        if (link.Name.Length == 0)
        {
            foreach (var operation in operations)
                Submit(link, [operation]);
        }
        else if (isIntact)
            Submit(link, operations);
        else
            Array.ForEach(operations, operation => operation.Answer(false)); // some of it is missing
    }

    private void Submit(Link link, StoreOperation[] operations, Action? lost = null)
    {
        if (store is null)
            return;
        var began = Time.RealNow;
        var frame = new StoreFrame(
            () => (frames, slowest) = (frames + 1, Math.Max(slowest, Time.RealNow - began)),
            () =>
            {
                lost?.Invoke();
                Server.Disconnect(link.ConnectionId);
            });
        frame.Operations.AddRange(operations);
        store.Add(link.Name, frame);
    }
}
