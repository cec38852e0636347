namespace Engine.Pictures;

public enum TextureFormat
{
    /// <summary>Four bytes a pixel: red, green, blue, opacity.</summary>
    Colour,

    /// <summary>One byte a pixel: opacity of white. For letters and masks.</summary>
    Opacity,
}

/// <summary>A picture in memory. Whatever draws it copies the pixels when their version has changed.</summary>
public class Texture(int width, int height, TextureFormat format = TextureFormat.Colour) : EngineObject
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    public TextureFormat Format { get; } = format;

    /// <summary>Row by row from the top. Call <see cref="MarkChanged"/> after writing.</summary>
    public virtual byte[] Pixels { get; } = new byte[width * height * (format == TextureFormat.Colour ? 4 : 1)];

    public bool IsSmooth { get; init; } = true;

    public int Version { get; private set; }

    public void MarkChanged() => Version++;
}
