using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>The picture before a line of news, for what has one.</summary>
public sealed class LinePicture : Component
{
    [Authored] private Image? image;

    public void Show(Sprite icon) => image.ShowIcon(icon);
}
