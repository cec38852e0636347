using Engine.Pictures;

namespace Torvane;

/// <summary>What something is to be made of while it looks a certain way.</summary>
public partial struct MaterialCollection
{
    public View? renderer;
    public Material[]? materials;

    // A model's parts take their colours from the model; its material is one.
    public readonly void Apply()
    {
        if (renderer.Exists() && materials is { Length: > 0 })
            renderer.Material = materials[0];
    }
}
