namespace Toolkit;

/// <summary>Between which distances from the wall something counts.</summary>
[Serializable]
public class SensorWallData
{
    public int MinDistanceFromWall;
    public int MaxDistanceFromWall;
}
