using System.Numerics;
namespace Engine;
public static class Angles
{
    public static Quaternion FromEuler(Vector3 e) => Quaternion.CreateFromYawPitchRoll(e.Y * MathF.PI / 180, e.X * MathF.PI / 180, e.Z * MathF.PI / 180);
    public static Vector3 ToEuler(Quaternion q) => default;
}
