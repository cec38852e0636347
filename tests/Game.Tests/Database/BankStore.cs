using System.Data;
using System.Globalization;
using Dapper;

namespace Database;

/// <summary>The store of the bank, which all its processes find by the same two words.</summary>
public static class BankStore
{
    public static BaseDatabase Open(string folder, string mariaPort)
    {
        var holder = new GameObject("Store");
        if (mariaPort.Length == 0)
        {
            var file = holder.Add<SQLiteDatabase>();
            file.dbPath = Path.Combine(folder, "bank.sqlite3");
            return file;
        }
        var server = holder.Add<MySQLDatabase>();
        (server.port, server.dbName) = (int.Parse(mariaPort, CultureInfo.InvariantCulture), Path.GetFileName(folder).Replace('.', '_'));
        return server;
    }

    /// <summary>What a process of the bank says goes the other way. That something is refused belongs to it.</summary>
    public static void TellFaults()
    {
        Log.ToConsole = false;
        Log.Written += line =>
        {
            if (line.Kind >= Engine.LogKind.Error && !line.Text.EndsWith("status: Error"))
                Console.Error.WriteLine($"{Environment.GetCommandLineArgs()[1]}: {line}");
        };
    }

    /// <summary>All gold there is, at one moment.</summary>
    public static long Count(BaseDatabase database)
    {
        using var connection = database.Connect();
        if (database is MySQLDatabase)
            connection.Execute("set session transaction isolation level repeatable read");
        connection.Execute("begin", commandType: CommandType.Text);
        var inBank = connection.ExecuteScalar<long>("select coalesce(sum(gold), 0) from users");
        var inMail = connection.ExecuteScalar<long>("select coalesce(sum(gold), 0) from mails where isClaim = 0");
        return inBank + inMail + connection.Query<byte[]>("select data from characters").Sum(data => (long)StoreForms.UnpackCharacter(data).Gold);
    }
}
