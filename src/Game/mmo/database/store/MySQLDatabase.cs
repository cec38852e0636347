using System.Data.Common;
using System.Net;
using Dapper;
using MySqlConnector;

namespace Torvane;

/// <summary>A MariaDB or MySQL server, for more players than one file can serve.</summary>
public partial class MySQLDatabase : BaseDatabase
{
    public static readonly string LogTag = "MySQLDatabase";

    public string address = "127.0.0.1";
    public int port = 3306;
    public string username = "root";
    public string password = "";
    public string dbName = "brevant";

    /// <summary>Takes the place of all the others.</summary>
    public string connectionString = "";

    private MySQLLock? serviceLock;

    public override int MostConnections => 8;

    public override string Place
    {
        get
        {
            var given = new MySqlConnectionStringBuilder(connectionString);
            return connectionString.Length > 0 ? $"{given.Database} at {given.Server}:{given.Port}" : $"{dbName} at {address}:{port}";
        }
    }

    public override DbConnection Connect()
    {
        // The server has been away, and another service may have been faster.
        serviceLock?.Renew();
        return Open();
    }

    public override IDisposable Lock() => serviceLock = new MySQLLock(Open);

    private DbConnection Open()
    {
        var settings = new MySqlConnectionStringBuilder(connectionString);
        if (connectionString.Length == 0)
        {
            if (password.Length == 0 && !(IPAddress.TryParse(address, out var host) && IPAddress.IsLoopback(host)))
                throw new InvalidOperationException($"{address} is another machine, so its database needs a password");
            (settings.Server, settings.Port, settings.UserID, settings.Password) = (address, (uint)port, username, password);
            settings.Database = dbName;
        }
        var name = settings.Database;
        settings.Database = "";
        settings.Pooling = false;
        var connection = new MySqlConnection(settings.ToString());
        connection.Open();
        // Names that differ in case, or in a blank at the end, are different ones.
        connection.Execute(
            $"""
            create database if not exists `{name.Replace("`", "``")}` character set utf8mb4 collate utf8mb4_nopad_bin;
            set session sql_mode = 'STRICT_ALL_TABLES', wait_timeout = 31536000;
            set session transaction isolation level read committed
            """);
        connection.ChangeDatabase(name);
        return connection;
    }

    /// <summary>That is left to the server's own tools.</summary>
    public override void KeepCopy(DbConnection connection, long version) { }

    public override bool IsTaken(DbException error) => error is MySqlException { ErrorCode: MySqlErrorCode.DuplicateKeyEntry };

    public override bool IsDeadlock(Exception error) =>
        error is MySqlException { ErrorCode: MySqlErrorCode.LockDeadlock or MySqlErrorCode.LockWaitTimeout };
}
