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

    // For tools that lay out screens; documents may name them. While the game runs, the settings stay.
    public void SetDefaultSpriteByImage() { }

    public void SetImageByDefaultSprite() { }

    public void SwapDefaultSpriteAndSelectedSprite() { }

    public partial struct Setting
    {
        public Image? image;
        public Sprite? defaultSprite;
        public Sprite? selectedSprite;
    }
}
