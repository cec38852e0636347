using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>Three or four corners that share one direction and one brightness. With three, the last is there twice.</summary>
internal readonly record struct Face(int A, int B, int C, int D, string? Colour)
{
    public bool IsTriangle => C == D;

    public Face Turned => IsTriangle ? this with { B = C, C = B, D = B } : this with { B = D, D = B };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 Middle(IReadOnlyList<Vector3> points) =>
        IsTriangle ? (points[A] + points[B] + points[C]) / 3 : (points[A] + points[B] + points[C] + points[D]) / 4;

    /// <summary>As long as the face is large.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 Normal(IReadOnlyList<Vector3> points) =>
        IsTriangle
            ? Vector3.Cross(points[B] - points[A], points[C] - points[A])
            : Vector3.Cross(points[C] - points[A], points[D] - points[B]);
}
