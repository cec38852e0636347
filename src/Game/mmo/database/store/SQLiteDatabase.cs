using System.Data.Common;
using Dapper;
using Engine.Storage;
using Microsoft.Data.Sqlite;

namespace Torvane;

/// <summary>A file, written by one thread. Enough for thousands of players on one machine.</summary>
public partial class SQLiteDatabase : BaseDatabase
{
    public static readonly string LogTag = "SQLiteDatabase";

    private const int ConstraintFailed = 19;

    public string dbPath = "./brevant.sqlite3";

    /// <summary>For a program that runs inside an editor; this one doesn't.</summary>
    public string editorDbPath = "./brevant.sqlite3";

    public override int MostConnections => 1;

    public override string Place => Path.GetFullPath(dbPath);

    public override DbConnection Connect()
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = dbPath, Pooling = false }.ToString());
        connection.Open();
        // What has been answered is on the disk.
        connection.Execute("pragma journal_mode = wal; pragma synchronous = full; pragma busy_timeout = 30000");
        return connection;
    }

    public override IDisposable Lock()
    {
        var held = FileLock.TryTake($"{dbPath}.lock") ?? throw new InvalidOperationException($"another service has {dbPath} open");
        if (!File.Exists(dbPath))
            MakePrivate(dbPath);
        return held;
    }

    public override void KeepCopy(DbConnection connection, long version)
    {
        var copy = $"{dbPath}.version{version}";
        if (File.Exists(copy))
            return;
        // Only a whole one counts.
        var part = $"{copy}.part";
        File.Delete(part);
        MakePrivate(part);
        connection.Execute("vacuum into @part", new { part });
        File.Move(part, copy);
        LogInformation(LogTag, $"the store as it was is kept as {copy}");
    }

    public override bool IsTaken(DbException error) => error is SqliteException { SqliteErrorCode: ConstraintFailed };

    public override bool IsDeadlock(Exception error) => false;

    // Accounts are nobody else's business. What SQLite lays beside a file follows its rights.
    private static void MakePrivate(string path)
    {
        if (!OperatingSystem.IsWindows())
            new FileStream(path, new FileStreamOptions
            {
                Mode = FileMode.CreateNew,
                Access = FileAccess.Write,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite
            }).Dispose();
    }
}
