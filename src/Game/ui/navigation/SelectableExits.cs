/*
 * Keeps four ordered lists of candidate controls, one for each direction, and answers where a move
 * leads. Find takes the list of the direction and lets GetFirstSelectable pick the first entry
 * that passes its tests, or the caller's default. A null answer means that the move leads nowhere.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Where keys lead from a control, if that is not simply the nearest.</summary>
public partial class SelectableExits
{
    /// <summary>Off: a way that ends on a control that is switched off leads nowhere.</summary>
    public bool selectDisabledSelectable;

    public List<Selectable> upSelectables = [];
    public List<Selectable> downSelectables = [];
    public List<Selectable> leftSelectables = [];
    public List<Selectable> rightSelectables = [];

    /// <summary>
    /// A prioritized control goes to the very front, so the last one added that way wins: B and
    /// then C, both prioritized, turn [A] into [C, B, A].
    /// </summary>
    public static void AddSelectable(List<Selectable> list, Selectable selectable, bool prioritize) => list.Insert(prioritize ? 0 : list.Count, selectable);

    public static Selectable? GetFirstSelectable(List<Selectable>? list, Selectable? defaultExplicit)
    {
        foreach (var entry in list ?? [])
        {
            if (entry.Exists() && entry.CanBeUsed && entry.GameObject.ActiveInHierarchy)
                return entry;
        }
        // The default is returned without the tests above, and may be null.
        return defaultExplicit;
    }

    public void AddUpSelectable(Selectable selectable, bool prioritize) => AddSelectable(upSelectables, selectable, prioritize);

    public void AddDownSelectable(Selectable selectable, bool prioritize) => AddSelectable(downSelectables, selectable, prioritize);

    public void AddLeftSelectable(Selectable selectable, bool prioritize) => AddSelectable(leftSelectables, selectable, prioritize);

    public void AddRightSelectable(Selectable selectable, bool prioritize) => AddSelectable(rightSelectables, selectable, prioritize);

    public Selectable? Find(MoveDirection direction, Selectable? defaultExplicit)
    {
        // Whatever is not up, down or left is looked up on the right.
        var list = direction switch
        {
            MoveDirection.Up => upSelectables,
            MoveDirection.Down => downSelectables,
            MoveDirection.Left => leftSelectables,
            _ => rightSelectables,
        };
        // This test comes after the choice, and covers the default too: if the one found is not
        // interactable, later entries are not tried.
        return GetFirstSelectable(list, defaultExplicit) is { } found && (found.IsInteractable || selectDisabledSelectable) ? found : null;
    }

    public void Clear()
    {
        foreach (var list in (List<Selectable>[])[upSelectables, downSelectables, leftSelectables, rightSelectables])
            list.Clear();
    }
}
