namespace Torvane;

/// <summary>A layer by its number, as settings name it.</summary>
public struct LayerReference(int layerIndex)
{
    public int layerIndex = layerIndex;

    public readonly int LayerIndex => layerIndex;

    /// <summary>The layer's bit in a mask.</summary>
    public readonly int Mask => 1 << layerIndex;

    /// <summary>Numbers outside 1 to 31 change nothing.</summary>
    public void Set(int layerIndex)
    {
        if (layerIndex is > 0 and < 32)
            this.layerIndex = layerIndex;
    }

    public static implicit operator int(LayerReference reference) => reference.layerIndex;
}
