/*
 * Logs the one sample half-way through a frame's array, and separately fills a texture with a
 * single colour. OnDepthUpdate needs only the array, not Init.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Toolkit;

/// <summary>Tells what the sensor sees in its middle.</summary>
public class DepthHorizontalDetector
{
    public const int minRange = 1;
    public const int maxRange = 5000;

    public Texture? DebugTexture;

    protected Colour[] defaultBuffer = [];

    private readonly Colour solidColor = new(0.5f, 1, 0.5f, 0.5f);

    public int DepthWidth { get; private set; }

    public int DepthHeight { get; private set; }

    public void Init(int depthWidth, int depthHeight)
    {
        (DepthWidth, DepthHeight) = (depthWidth, depthHeight);
        // The height follows the screen's proportions, not depthHeight: a width of 512 on a 1920
        // by 1080 screen gives 288.
        DebugTexture = new Texture(depthWidth, depthWidth * Screen.Height / Screen.Width);
        defaultBuffer = new Colour[DebugTexture.Width * DebugTexture.Height];
        Array.Fill(defaultBuffer, solidColor);
        DebugTexture.SetColours(defaultBuffer);
    }

    public void OnDepthUpdate(ushort[] depthBuffer)
    {
        // With fewer than two samples the index is -1, which yields 0, so nothing is logged.
        if (depthBuffer.ElementAtOrDefault(depthBuffer.Length / 2 - 1) is var depth and not 0)
            Log.Error($"depth: {depth}");
    }
}
