namespace Engine.Pictures;

public enum TextureFormat
{
    /// <summary>Four bytes a pixel: red, green, blue, opacity.</summary>
    Colour,

    /// <summary>One byte a pixel: opacity of white. For letters and masks.</summary>
    Opacity,
}

/// <summary>A picture in memory. Whatever draws it copies the pixels when their version has changed.</summary>
public class Texture : EngineObject
{
    public Texture(int width, int height, TextureFormat format = TextureFormat.Colour)
        : this(width, height, format, hasPixels: true) { }

    private protected Texture(int width, int height, TextureFormat format, bool hasPixels)
    {
        Width = width;
        Height = height;
        Format = format;
        Pixels = hasPixels ? new byte[width * height * (format == TextureFormat.Colour ? 4 : 1)] : [];
    }

    public int Width { get; }

    public int Height { get; }

    public TextureFormat Format { get; }

    /// <summary>Row by row from the top. Call <see cref="MarkChanged"/> after writing.</summary>
    public byte[] Pixels { get; }

    public bool IsSmooth { get; init; } = true;

    public int Version { get; private set; }

    public void MarkChanged() => Version++;
}
