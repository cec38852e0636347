/// <summary>With event types that documents and other classes can name.</summary>
public abstract partial class UISelectionManager<TData, TUI, TDataEvent, TUIEvent> : UISelectionManager, ISelection<TUI>
    where TUI : UISelectionEntry<TData>
    where TDataEvent : AuthoredEvent<TData>, new()
    where TUIEvent : AuthoredEvent<TUI>, new()
{
    public TUIEvent eventOnSelect = new();
    public TUIEvent eventOnSelected = new();
    public TUIEvent eventOnDeselect = new();
    public TUIEvent eventOnDeselected = new();
    public TDataEvent eventOnDataSelect = new();
    public TDataEvent eventOnDataSelected = new();
    public TDataEvent eventOnDataDeselect = new();
    public TDataEvent eventOnDataDeselected = new();

    private readonly List<TUI> uis = [];

    /// <summary>The one that was chosen last.</summary>
    public TUI? SelectedUI { get; private set; }

    public int Count => uis.Count;

    AuthoredEvent<TUI> ISelection<TUI>.Chosen => eventOnSelect;

    AuthoredEvent<TUI> ISelection<TUI>.Settled => eventOnSelected;

    AuthoredEvent<TUI> ISelection<TUI>.GivenUp => eventOnDeselect;

    public void Add(TUI? ui)
    {
        // An entry gets its manager before anything else, because its button does nothing without
        // one. In Toggle mode the first entry is chosen at once, with all events, and before it is
        // in the list, so a listener that asks IndexOf for it gets -1. Otherwise the flag is just
        // cleared, since a reused row may still carry it.
        if (!ui.Exists())
            return;
        ui.selectionManager = this;
        if (uis.Count == 0 && selectionMode == UISelectionMode.Toggle)
            Select(ui);
        else
            ui.Deselect();
        uis.Add(ui);
    }

    public int IndexOf(TUI ui) => uis.IndexOf(ui);

    public TUI? Get(int index) => index >= 0 && index < uis.Count ? uis[index] : null;

    public bool Remove(TUI ui) => uis.Remove(ui);

    /// <summary>Forgets all entries; they stay as they are.</summary>
    public void Clear()
    {
        uis.Clear();
        SelectedUI = null;
    }

    /// <summary>
    /// Goes by the entries' own flags, since SelectedUI holds one at most, even in SelectMultiple.
    /// </summary>
    public List<TUI> GetSelectedUIs() => uis.FindAll(ui => ui.IsSelected);

    public override object? GetSelectedUI() => SelectedUI;

    /// <summary>
    /// An index outside the list becomes null in Get and is ignored: with three entries, Select(3)
    /// changes nothing and raises no event.
    /// </summary>
    public override void Select(int index) => Select(Get(index));

    public override void Deselect(int index) => Deselect(Get(index));

    public override void Select(object? ui)
    {
        if (ui is null)
            return;
        var chosen = (TUI)ui;
        chosen.Select();
        // While these two events run, the entry is already flagged but SelectedUI is still the
        // previous choice; the later pair runs once the others are cleared.
        eventOnSelect.Invoke(chosen);
        eventOnDataSelect.Invoke(chosen.Data);
        SelectedUI = chosen;
        if (selectionMode != UISelectionMode.SelectMultiple)
        {
            // A listener may have changed the list meanwhile.
            for (var i = 0; i < uis.Count; i++)
            {
                // The others lose their flag without any deselect event.
                if (uis[i] != chosen)
                    uis[i].Deselect();
            }
        }
        eventOnSelected.Invoke(chosen);
        eventOnDataSelected.Invoke(chosen.Data);
    }

    public override void Deselect(object? ui)
    {
        if (ui is null)
            return;
        var given = (TUI)ui;
        // SelectedUI and the flag still stand while these two events run, so a listener that calls
        // DeselectSelectedUI from here would start the same deselection again.
        eventOnDeselect.Invoke(given);
        eventOnDataDeselect.Invoke(given.Data);
        SelectedUI = null;
        given.Deselect();
        eventOnDeselected.Invoke(given);
        eventOnDataDeselected.Invoke(given.Data);
    }

    public override void DeselectAll()
    {
        // Clears the flags silently, whereas DeselectSelectedUI raises the deselect events.
        SelectedUI = null;
        foreach (var ui in uis)
            ui.Deselect();
    }

    public override void DeselectSelectedUI()
    {
        if (SelectedUI is not null)
            Deselect(SelectedUI);
    }

    public override bool Contains(object? ui) => ui is TUI known && uis.Contains(known);
}
