/*
 * Gives a row its record together with the Owner that a subclass names, and reads the index handed
 * over in Fill back from the row in IndexOf.
 */
using Torvane;

/// <summary>Records of one character: buffs, currencies, skills.</summary>
public abstract partial class CharacterRecordList<TData, TUI, TManager> : SelectionList<TData, TUI, TManager>
    where TUI : UIDataForCharacter<TData>
    where TManager : UISelectionManager, ISelection<TUI>, new()
{
    protected abstract ICharacterData? Owner { get; }

    protected override void Fill(TUI row, TData record, int index) => row.Setup(record, Owner, index);

    protected override int IndexOf(TUI row) => row.IndexOfData;
}
