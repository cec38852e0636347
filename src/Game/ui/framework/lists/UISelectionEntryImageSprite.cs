using Engine.Pictures;
using Engine.Widgets;

/// <summary>Swaps pictures when the entry beside it is chosen.</summary>
public partial class UISelectionEntryImageSprite : SelectedLook
{
    public Setting[] settings = [];

    // For those who write such settings with a tool; the game never asks for them.
    public void SetDefaultSpriteByImage() { }

    public void SetImageByDefaultSprite() { }

    public void SwapDefaultSpriteAndSelectedSprite() { }

    protected override void Apply(bool isSelected)
    {
        foreach (var setting in settings)
        {
            setting.image?.Sprite = isSelected ? setting.selectedSprite : setting.defaultSprite;
        }
    }

    public struct Setting
    {
        public Image? image;
        public Sprite? defaultSprite;
        public Sprite? selectedSprite;
    }
}
