/*
 * Keeps a second service off the same database by holding a named server lock on its own
 * connection. MySQLDatabase.Connect calls Renew before it opens another. A lost lock is retaken
 * there, or an exception stops the caller.
 */
using System.Data;
using System.Data.Common;
using Dapper;

namespace Torvane;

/// <summary>The server's own lock, which goes with the connection that took it.</summary>
internal sealed class MySQLLock : IDisposable
{
    private readonly Func<DbConnection> open;
    private readonly Lock gate = new();
    private DbConnection? connection;
    private bool isReleased;

    public MySQLLock(Func<DbConnection> open)
    {
        this.open = open;
        Renew();
    }

    public void Renew()
    {
        lock (gate)
        {
            if (isReleased || connection is not null && IsHeld(connection))
                return;
            connection?.Dispose();
            connection = open();
            if (IsHeld(connection))
                return;
            connection.Dispose();
            throw new InvalidOperationException("another service has this database open");
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            // A Renew that comes later then leaves the lock alone.
            isReleased = true;
            connection?.Dispose();
        }
    }

    // The server may need a moment to notice that the one before has ended.
    private static bool IsHeld(DbConnection connection)
    {
        try
        {
            // The session that holds the lock gets 1 again, so this both takes and tests it;
            // another session gets 0 after a second.
            return connection.State == ConnectionState.Open && connection.ExecuteScalar<long>("select get_lock(concat(database(), '.service'), 1)") == 1;
        }
        catch (Exception error) when (error is DbException or IOException or InvalidOperationException)
        {
            return false;
        }
    }
}
