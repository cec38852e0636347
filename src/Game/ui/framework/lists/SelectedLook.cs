/// <summary>Follows whether the entry on its object is chosen.</summary>
public abstract class SelectedLook : Component
{
    private IUISelectionEntry? _entry;
    private bool _dirtySelected;

    protected abstract void Apply(bool isSelected);

    protected override void OnCreated() => _entry = Get<IUISelectionEntry>();

    protected override void OnEnabled()
    {
        // The unchosen look is applied and remembered together, so the two agree; if the entry is
        // chosen already, the next frame sees the difference and applies the chosen look.
        _dirtySelected = false;
        Apply(false);
    }

    protected override void OnFrame()
    {
        if (_entry is null || _entry.IsSelected == _dirtySelected)
            return;
        _dirtySelected = _entry.IsSelected;
        Apply(_dirtySelected);
    }
}
