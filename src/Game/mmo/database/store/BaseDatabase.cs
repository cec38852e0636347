using System.Data.Common;

namespace Torvane;

/// <summary>
/// Where the database service keeps everything. All kinds understand the same SQL; what differs is how to reach them and
/// what their errors mean.
/// </summary>
public abstract partial class BaseDatabase : Component, IDatabase, IDatabaseLogging
{
    /// <summary>How many transactions it can carry out at a time.</summary>
    public abstract int MostConnections { get; }

    /// <summary>For whoever looks for it.</summary>
    public abstract string Place { get; }

    public abstract DbConnection Connect();

    /// <summary>Held while the service runs: two of them would each believe their own copies. Throws if another one has it.</summary>
    public abstract IDisposable Lock();

    /// <summary>Before its tables change.</summary>
    public abstract void KeepCopy(DbConnection connection, long version);

    /// <summary>A name or a number that may exist only once is there already.</summary>
    public abstract bool IsTaken(DbException error);

    /// <summary>Two transactions waited for each other; this one can be done again.</summary>
    public abstract bool IsDeadlock(Exception error);

    public virtual void LogInformation(string tag, string msg) => Log.Info(Line(tag, msg));

    public virtual void LogWarning(string tag, string msg) => Log.Warning(Line(tag, msg));

    public virtual void LogError(string tag, string msg) => Log.Error(Line(tag, msg));

    public virtual void LogException(string tag, Exception ex) => Log.Error(ex, $"[{tag}]");

    protected override void OnCreated() => GetOrAdd<DatabaseUserLoginSetup>();

    private static string Line(string tag, string msg) => msg.Length == 0 ? "" : $"[{tag}] {msg}";
}
