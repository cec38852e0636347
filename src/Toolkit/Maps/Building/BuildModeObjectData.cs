using System.Collections;

namespace Toolkit;

/// <summary>An owned thing that covers some tiles.</summary>
[Serializable]
public class BuildModeObjectData<T> : BaseItemData<T> where T : BaseItemMasterData
{
    public string ownerId = "";
    public string name = "";
    public string description = "";

    /// <summary>The tiles it covers, counted in whole tiles from the first.</summary>
    public Vector2Cm[] area = [];

    public Vector3Cm? positionCm;
    public int startTile;

    internal BitArray? bitPosition;
}
