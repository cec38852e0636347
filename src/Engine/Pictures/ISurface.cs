namespace Engine.Pictures;

/// <summary>Something that shows a texture, on the screen or in the world.</summary>
public interface ISurface
{
    Texture? Texture { get; set; }
}
