/*
 * Checks that a NotifiableList reports each change with its kind and the index it had before the
 * change.
 */
namespace Core;

public class ListTests
{
    [Fact]
    public void TellsWhatChangedWhere()
    {
        var told = new List<(NotifiableListAction, int)>();
        var list = new NotifiableList<string>(["a", "b"]);
        list.ListChanged += (_, action, index) => told.Add((action, index));
        list.AddRange(["c", "d"]);
        list.RemoveAt(3);
        list.RemoveAt(1);
        // Removing what isn't in the list tells nothing.
        list.Remove("x");
        list.Remove("a");
        // With one entry left the index is both first and last, and RemoveFirst is what is told.
        list.RemoveAt(0);
        list.Clear();
        Assert.Equal(
            [
                (NotifiableListAction.Add, 2), (NotifiableListAction.Add, 3), (NotifiableListAction.RemoveLast, 3), (NotifiableListAction.RemoveAt, 1),
                (NotifiableListAction.RemoveFirst, 0), (NotifiableListAction.RemoveFirst, 0), (NotifiableListAction.Clear, -1),
            ],
            told);
    }
}
