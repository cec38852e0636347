/*
 * Tells handlers of NotifiableList what kind of change took place.
 */
namespace Torvane;

public enum NotifiableListAction : byte
{
    Add = 0,
    Clear = 1,
    Insert = 2,
    RemoveAt = 3,
    Set = 4,
    Dirty = 5,
    RemoveFirst = 6,
    RemoveLast = 7,
}
