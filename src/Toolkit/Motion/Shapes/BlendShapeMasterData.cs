namespace Toolkit;

[Serializable]
public class BlendShapeMasterData
{
    public uint ModelId;

    /// <summary>Shapes that are set together.</summary>
    public Dictionary<string, string[]> BlendGroupParam = [];
}
