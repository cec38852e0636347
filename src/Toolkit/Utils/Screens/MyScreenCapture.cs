using Engine.Pictures;

namespace Toolkit;

public static class MyScreenCapture
{
    /// <summary>A part of what was drawn last, in pixels from the bottom left. What lies outside the screen is black.</summary>
    public static Texture GetCaptureScreen(Rectangle screenRect)
    {
        var screen = ScreenPicture.Take();
        var (left, bottom, width, height) = ((int)screenRect.X, (int)screenRect.Y, (int)screenRect.Width, (int)screenRect.Height);
        var part = new Texture(width, height);
        for (var row = 0; row < height; row++)
        {
            var from = screen.Height - bottom - height + row;
            for (var column = 0; column < width; column++)
            {
                var pixel = part.Pixels.AsSpan((row * width + column) * 4, 4);
                if (from >= 0 && from < screen.Height && left + column >= 0 && left + column < screen.Width)
                    screen.Pixels.AsSpan((from * screen.Width + left + column) * 4, 3).CopyTo(pixel);
                pixel[3] = 255;
            }
        }
        return part;
    }
}
