namespace Toolkit;

/// <summary>A frame of the empty wall.</summary>
[Serializable]
public class InteractWallData
{
    public ushort[]? wallDepthBuffer;
}
