using System.Numerics;

namespace Engine.Pictures;

/// <summary>A strip of triangles through pairs of points, seen from both sides and shining by itself.</summary>
internal sealed class Ribbon
{
    private MeshVertex[] vertices = [];
    private int count;
    private Vector3 lastLeft, lastRight;
    private uint lastColour;
    private bool isStarted;

    public Mesh Mesh { get; } = new() { Name = "ribbon" };

    public void Begin()
    {
        count = 0;
        isStarted = false;
    }

    public void Add(Vector3 left, Vector3 right, Colour colour)
    {
        var bytes = colour.ToBytes();
        if (isStarted)
        {
            if (count + 12 > vertices.Length)
                Array.Resize(ref vertices, Math.Max(96, vertices.Length * 2));
            Triangle(lastLeft, lastColour, left, bytes, right, bytes);
            Triangle(lastLeft, lastColour, right, bytes, lastRight, lastColour);
        }
        (lastLeft, lastRight, lastColour, isStarted) = (left, right, bytes, true);
    }

    public void End() => Mesh.Set(vertices, count);

    private void Triangle(Vector3 a, uint colourA, Vector3 b, uint colourB, Vector3 c, uint colourC)
    {
        Corner(a, colourA);
        Corner(b, colourB);
        Corner(c, colourC);
        Corner(a, colourA);
        Corner(c, colourC);
        Corner(b, colourB);
    }

    private void Corner(Vector3 position, uint colour) =>
        vertices[count++] = new MeshVertex { Position = position, Normal = Vector3.UnitY, Colour = colour, Glow = 255 };
}
