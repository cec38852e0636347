namespace Toolkit;

/// <summary>A map of pieces.</summary>
[Serializable]
public class Object3DMapPayload : BaseMapPayload
{
    /// <summary>The pieces' assets, in the order in which they are made.</summary>
    public string[] keys = [];

    /// <summary>Those that are missing lie at the origin.</summary>
    public Vector3Cm[]? positions;
}
