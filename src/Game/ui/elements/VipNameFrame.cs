/*
 * Looks up the frame of a VIP level and shows its sprite, or hides the image if there is none.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>The frame around a name that comes with a VIP level.</summary>
internal static class VipNameFrame
{
    public static void Show(Image? image, Sprite[] frames, int vipLevel)
    {
        if (image is null)
            return;
        // Level 1 reads entry 0. Level 0, a level beyond the table or a missing table gives -1.
        var frame = vipLevel > 0 && GameInstance.VipDatas is { } levels && vipLevel <= levels.Length ? levels[vipLevel - 1].NameFrame : -1;
        var hasFrame = frame >= 0 && frame < frames.Length;
        image.GameObject.SetActive(hasFrame);
        if (hasFrame)
            image.Sprite = frames[frame];
    }
}
