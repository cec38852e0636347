using System.Numerics;
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>A picture from a file behind all the rest. It covers its parent, whatever the window's shape.</summary>
public sealed class Backdrop : Component
{
    [Authored] private string file = "";
    [Authored] private RawImage view = null!;

    protected override void OnCreated() => view.Texture = PictureFile.Read(Assets.Load<RawFile>(file)!.Bytes);

    protected override void OnFrame()
    {
        if (view.Texture is not { } texture)
            return;
        var room = ((RectTransform)Transform.Parent!).Rect.Size;
        var shape = new Vector2(texture.Width, texture.Height);
        view.Rect.Size = shape * Math.Max(room.X / shape.X, room.Y / shape.Y);
    }
}
