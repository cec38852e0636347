namespace Torvane.MMO;

/// <summary>Changes of the same party or guild are made one after the other, each by what the one before has left.</summary>
public sealed class GroupTurns
{
    private readonly HashSet<int> taken = [];
    private readonly HashSet<int> unread = [];

    /// <param name="find">
    /// The group as it is when it's its turn: whoever waits may have gone on to another one. None if it is only being founded.
    /// </param>
    public async Task Take(Func<int> find, Func<Task> change)
    {
        await Wait.Until(() => !taken.Contains(find()));
        var id = find();
        if (id > 0)
            taken.Add(id);
        try
        {
            await change();
        }
        finally
        {
            taken.Remove(id);
        }
    }

    /// <summary>However often a group has changed elsewhere, one look tells all of it.</summary>
    public Task Read(int id, Func<int, Task> read) => !unread.Add(id) ? Task.CompletedTask : Take(() => id, () =>
    {
        unread.Remove(id);
        return read(id);
    });
}
