namespace UtilsComponents;

/// <summary>One object while the toggle is on, another while it is off.</summary>
public partial class ToggleActiveObject : ToggleLook
{
    public Setting[] settings = [];

    protected override void Show(bool isOn)
    {
        foreach (var setting in settings)
        {
            setting.selectedObject?.SetActive(isOn);
            setting.defaultObject?.SetActive(!isOn);
        }
    }

    // For tools that lay out screens; documents may name them. While the game runs, the settings stay.
    public void SetActiveDefaultObject() { }

    public void SwapDefaultObjectAndSelectedObject() { }

    public partial struct Setting
    {
        public GameObject? defaultObject;
        public GameObject? selectedObject;
    }
}
