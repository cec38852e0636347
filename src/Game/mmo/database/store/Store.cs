namespace Torvane;

/// <summary>The database while the service runs.</summary>
internal sealed class Store
{
    private readonly IDisposable serviceLock;
    private readonly StoreWorker[] workers;

    /// <summary>Throws if another service has it, or if a newer program has written it.</summary>
    public Store(BaseDatabase database)
    {
        serviceLock = database.Lock();
        try
        {
            using var connection = database.Connect();
            IsNew = StoreSchema.Complete(database, connection);
        }
        catch
        {
            serviceLock.Dispose();
            throw;
        }
        workers = [.. Enumerable.Range(0, database.MostConnections).Select(_ => new StoreWorker(database))];
    }

    /// <summary>It was empty until now.</summary>
    public bool IsNew { get; }

    /// <summary>Frames of one asker are carried out in their order.</summary>
    public void Add(string asker, StoreFrame frame) => workers[(uint)TextHash.Of(asker) % workers.Length].Add(frame);

    public void Close()
    {
        foreach (var worker in workers)
            worker.End();
        serviceLock.Dispose();
    }
}
