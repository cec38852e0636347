using Engine.Pictures;
using Engine.Widgets;

namespace UtilsComponents;

public partial class ToggleImageSprite : ToggleLook
{
    public Setting[] settings = [];

    protected override void Show(bool isOn)
    {
        foreach (var setting in settings)
            setting.image?.Sprite = isOn ? setting.selectedSprite : setting.defaultSprite;
    }

    public partial struct Setting
    {
        public Image? image;
        public Sprite? defaultSprite;
        public Sprite? selectedSprite;
    }
}
