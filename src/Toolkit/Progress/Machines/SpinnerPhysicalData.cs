namespace Toolkit;

/// <summary>How the wheels turn. Speeds are degrees a second.</summary>
public class SpinnerPhysicalData
{
    /// <summary>About which axis; its length doesn't matter.</summary>
    public Vector3 eulerAngleEach;

    public Vector3 direction;

    /// <summary>Of each wheel.</summary>
    public float[] accelerate = [];

    public float maxSpeed;
    public float runingTime;

    /// <summary>Chance shows faces from 1 to one less than this.</summary>
    public int totalFace;

    public void Process() => direction = eulerAngleEach.Normalized();
}
