using Engine.Widgets;

/// <summary>Colours widgets when the entry beside it is chosen.</summary>
public partial class UISelectionEntryGraphicColors : SelectedLook
{
    public Setting[] settings = [];

    // For those who write such settings with a tool; the game never asks for them.
    public void SetDefaultColorByGraphic() { }

    public void SwapDefaultColorAndSelectedColor() { }

    protected override void Apply(bool isSelected)
    {
        foreach (var setting in settings)
        {
            setting.graphic?.Colour = isSelected ? setting.selectedColor : setting.defaultColor;
        }
    }

    public struct Setting
    {
        public Graphic? graphic;
        public Colour defaultColor;
        public Colour selectedColor;
    }
}
