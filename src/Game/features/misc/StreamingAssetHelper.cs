using Engine.Pictures;

namespace Brevant;

/// <summary>Pictures from files that don't belong to the content.</summary>
public static class StreamingAssetHelper
{
    public static Texture? LoadTexture(string filePath) => PictureFile.Read(File.ReadAllBytes(filePath));

    public static Sprite? LoadSprite(string filePath) => LoadTexture(filePath) is { } texture ? Sprite.From(texture) : null;
}
