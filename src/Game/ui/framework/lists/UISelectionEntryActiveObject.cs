/// <summary>Swaps objects when the entry beside it is chosen.</summary>
public partial class UISelectionEntryActiveObject : SelectedLook
{
    public Setting[] settings = [];

    // For those who write such settings with a tool; the game never asks for them.
    public void SetActiveDefaultObject() { }

    public void SwapDefaultObjectAndSelectedObject() { }

    protected override void Apply(bool isSelected)
    {
        foreach (var setting in settings)
        {
            setting.defaultObject?.SetActive(!isSelected);
            setting.selectedObject?.SetActive(isSelected);
        }
    }

    public struct Setting
    {
        public GameObject? defaultObject;
        public GameObject? selectedObject;
    }
}
