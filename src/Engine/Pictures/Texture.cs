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

    /// <summary>The rows that have changed since <see cref="ForgetChanges"/>, from the first to before the last.</summary>
    public (int From, int To) Changed { get; private set; } = (int.MaxValue, 0);

    public void MarkChanged() => MarkChanged(0, Height);

    /// <summary>For large pictures that change a little at a time.</summary>
    public void MarkChanged(int fromRow, int rows)
    {
        Changed = (Math.Min(Changed.From, fromRow), Math.Max(Changed.To, fromRow + rows));
        Version++;
    }

    /// <summary>Called by whatever has copied the pixels.</summary>
    public void ForgetChanges() => Changed = (int.MaxValue, 0);
}
