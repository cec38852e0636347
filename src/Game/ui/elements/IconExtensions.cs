using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

internal static class IconExtensions
{
    /// <summary>Undistorted, and gone if there is none.</summary>
    public static void ShowIcon(this Image? image, Sprite? icon)
    {
        if (image is null)
            return;
        image.Sprite = icon;
        image.KeepsAspect = true;
        image.GameObject.SetActive(icon is not null);
    }

    /// <summary>The light and the frame that tell how rare a thing is.</summary>
    public static void ShowRarity(this Image? image, BaseItem? item)
    {
        var frames = GameInstance.Singleton.rarityIcons;
        image.ShowIcon(item is not null && item.rarity >= 0 && item.rarity < frames.Length ? frames[item.rarity] : null);
        image?.KeepsAspect = false; // it may lie behind more than the icon
    }
}
