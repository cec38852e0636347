using System.Numerics;
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// A picture from a file behind all the rest, maybe another one by day. It covers its parent, whatever the window's shape.
/// </summary>
public sealed class Backdrop : Component
{
    private const float Morning = 5.5f;
    private const float Evening = 19;

    [Authored] private string byNight = "";
    [Authored] private string byDay = "";
    [Authored] private RawImage view = null!;

    private string shown = "";

    protected override void OnFrame()
    {
        var now = byDay.Length > 0 && DayHours.IsBetween(GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay, Morning, Evening) ? byDay : byNight;
        if (now != shown)
            view.Texture = PictureFile.Read(Assets.Load<RawFile>(shown = now)!.Bytes);
        if (view.Texture is not { } texture)
            return;
        var room = ((RectTransform)Transform.Parent!).Rect.Size;
        var shape = new Vector2(texture.Width, texture.Height);
        view.Rect.Size = shape * Math.Max(room.X / shape.X, room.Y / shape.Y);
    }
}
