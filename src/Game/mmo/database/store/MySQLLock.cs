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

    public MySQLLock(Func<DbConnection> open)
    {
        this.open = open;
        Renew();
    }

    public void Renew()
    {
        lock (gate)
        {
            if (connection is not null && IsHeld(connection))
                return;
            connection?.Dispose();
            connection = open();
            if (!IsHeld(connection))
                throw new InvalidOperationException($"another service has the database {connection.Database} open");
        }
    }

    public void Dispose()
    {
        lock (gate)
            connection?.Dispose();
        connection = null;
    }

    private static bool IsHeld(DbConnection connection)
    {
        try
        {
            return connection.State == ConnectionState.Open && connection.ExecuteScalar<long>("select get_lock(concat(database(), '.service'), 0)") == 1;
        }
        catch (Exception error) when (error is DbException or IOException or InvalidOperationException)
        {
            return false;
        }
    }
}
