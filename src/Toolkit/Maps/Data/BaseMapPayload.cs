namespace Toolkit;

/// <summary>What a map of one kind consists of.</summary>
[Serializable]
public class BaseMapPayload
{
    public uint atmosphereId;
    public Vector3Cm? center;
}
