/// <summary>Knows which entries of a list are chosen. It sits beside the list and neither makes nor shows anything.</summary>
public abstract partial class UISelectionManager : Component
{
    public UISelectionMode selectionMode = UISelectionMode.SelectSingle;

    public abstract object? GetSelectedUI();

    public abstract void Select(int index);

    public abstract void Deselect(int index);

    public abstract void Select(object? ui);

    public abstract void Deselect(object? ui);

    public abstract void DeselectAll();

    public abstract void DeselectSelectedUI();

    public abstract bool Contains(object? ui);
}
