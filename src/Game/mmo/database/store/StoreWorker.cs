using System.Collections.Concurrent;
using System.Data;
using System.Data.Common;

namespace Torvane;

/// <summary>
/// A thread with a connection. It carries out frames in their order, and whatever waits goes to the disk together, because
/// that is what takes time.
/// </summary>
internal sealed class StoreWorker
{
    private const int MostFrames = 100;
    private const int MostTries = 10;

    private readonly BaseDatabase database;
    private readonly BlockingCollection<StoreFrame> waiting = new();
    private readonly CancellationTokenSource ending = new();
    private readonly Thread thread;
    private DbConnection? connection;

    public StoreWorker(BaseDatabase database)
    {
        this.database = database;
        thread = new Thread(Work) { Name = "Store", IsBackground = true };
        thread.Start();
    }

    public void Add(StoreFrame frame) => waiting.Add(frame);

    /// <summary>What was asked is still carried out, if the database can be reached.</summary>
    public void End()
    {
        waiting.CompleteAdding();
        ending.Cancel();
        thread.Join();
        connection?.Dispose();
    }

    private void Work()
    {
        var frames = new List<StoreFrame>();
        while (waiting.TryTake(out var frame, Timeout.Infinite))
        {
            frames.Add(frame);
            while (frames.Count < MostFrames && waiting.TryTake(out frame))
                frames.Add(frame);
            StoreFrame[] done = [.. frames];
            frames.Clear();
            var isKnown = Connect() && CarryOut(done);
            MainLoop.Post(() => Array.ForEach(done, isKnown ? one => one.Answer() : one => one.Lose()));
        }
    }

    private bool Connect()
    {
        while (connection is not { State: ConnectionState.Open })
        {
            try
            {
                connection?.Dispose();
                connection = database.Connect();
            }
            catch (Exception error)
            {
                connection = null;
                if (Log.IsNew($"store {error.Message}"))
                    Log.Error(error, "the store can't be reached");
                if (ending.Token.WaitHandle.WaitOne(1000))
                    return false;
            }
        }
        return true;
    }

    // False if nobody can say whether it was kept.
    private bool CarryOut(StoreFrame[] frames)
    {
        var store = new StoreSession(database, connection!);
        for (var tries = 1; ; tries++)
        {
            try
            {
                if (tries > 1)
                    store.Execute("rollback");
                store.Execute("begin");
                foreach (var frame in frames)
                {
                    frame.IsKept = store.Attempt("frame", () => frame.Operations.ForEach(operation => operation.Run(store)));
                    if (!frame.IsKept)
                        frame.Operations.Where(operation => operation.IsAside).ToList().ForEach(operation => operation.Run(store));
                }
                store.Execute("commit");
                return true;
            }
            catch (Exception error) when (tries < MostTries && store.IsOpen && database.IsDeadlock(error))
            {
                // The others are through by now.
            }
            catch (Exception error)
            {
                var loss = $"the store has lost {frames.Length} frames";
                if (Log.IsNew($"lost frames {error.Message}"))
                    Log.Error(error, loss);
                else
                    Log.Error($"{loss}: {error.Message}");
                connection!.Dispose();
                connection = null;
                return false;
            }
        }
    }
}
