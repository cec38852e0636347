namespace Engine.Pictures;

/// <summary>Takes pictures of models for sprites.</summary>
internal static class ModelPortraits
{
    public static Texture? Take(Sprite sprite) => null;
}
