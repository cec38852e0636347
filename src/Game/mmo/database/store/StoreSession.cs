using System.Data;
using System.Data.Common;
using Dapper;

namespace Torvane;

/// <summary>The store inside a transaction. Parameters are the properties of an object, often the request itself.</summary>
internal sealed class StoreSession(BaseDatabase database, DbConnection connection)
{
    public bool IsOpen => connection.State == ConnectionState.Open;

    // A single word would pass for the name of a procedure.
    public int Execute(string sql, object? values = null) => connection.Execute(sql, values, commandType: CommandType.Text);

    /// <summary>Refuses the frame if there is no such row, or its condition doesn't hold.</summary>
    public void Change(string sql, object values)
    {
        if (Execute(sql, values) == 0)
            throw new StoreRefusal();
    }

    /// <summary>Refuses the frame if its name or number exists.</summary>
    public void Insert(string sql, object values)
    {
        try
        {
            Execute(sql, values);
        }
        catch (DbException error) when (database.IsTaken(error))
        {
            throw new StoreRefusal();
        }
    }

    /// <summary>All that the work changes is kept, or nothing: then it was refused, or it failed.</summary>
    public bool Attempt(string name, Action work)
    {
        Execute($"savepoint {name}");
        try
        {
            work();
            Execute($"release savepoint {name}");
            return true;
        }
        catch (Exception error) when (IsOpen && !database.IsDeadlock(error))
        {
            if (error is not StoreRefusal)
                Log.Error(error, "a request to the store failed");
            Execute($"rollback to savepoint {name}");
            return false;
        }
    }

    public List<T> Read<T>(string sql, object? values = null) => connection.Query<T>(sql, values).AsList();

    /// <summary>The first, or nothing.</summary>
    public T? Find<T>(string sql, object? values = null) => connection.QueryFirstOrDefault<T>(sql, values);

    /// <summary>The next number of a kind. None comes twice.</summary>
    public int Next(string counter)
    {
        if (Execute("update counters set value = value + 1 where name = @counter", new { counter }) == 0)
            Insert("insert into counters (name, value) values (@counter, 1)", new { counter });
        return Find<int>("select value from counters where name = @counter", new { counter });
    }
}
