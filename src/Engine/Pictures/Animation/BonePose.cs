using System.Numerics;

namespace Engine.Pictures;

/// <summary>A bone's turn and how far it is moved from its place at rest.</summary>
public struct BonePose
{
    public Quaternion Turn;
    public Vector3 Move;

    public static readonly BonePose Rest = new() { Turn = Quaternion.Identity };
}
