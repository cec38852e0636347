using Engine.Widgets;

namespace UtilsComponents;

public partial class ToggleGraphicColor : ToggleLook
{
    public Setting[] settings = [];

    protected override void Show(bool isOn)
    {
        foreach (var setting in settings)
            setting.graphic?.Colour = isOn ? setting.selectedColor : setting.defaultColor;
    }

    // For tools that lay out screens; documents may name them. While the game runs, the settings stay.
    public void SetDefaultColorByGraphic() { }

    public void SwapDefaultColorAndSelectedColor() { }

    public partial struct Setting
    {
        public Graphic? graphic;
        public Colour defaultColor;
        public Colour selectedColor;
    }
}
