using System.Numerics;

namespace Desktop.Drawing;

/// <summary>One mesh of many like parts, drawn at many places. Far ones show only the first of its parts.</summary>
/// <param name="list">What the shader calls the places.</param>
internal sealed class Repeated(Mesh mesh, int indicesPerPart, string list)
{
    private const int PlacesPerCall = 200; // what fits into the shader's list

    // Each takes the shares above the next one's.
    private static readonly float[] levels = [1, 0.7f, 0.5f, 0.36f, 0.26f, 0.18f, 0.13f, 0.09f, 0.065f, 0.045f, 0.03f];

    private readonly Vector4[][] places = [.. levels.Select(_ => new Vector4[PlacesPerCall])];
    private readonly int[] counts = new int[levels.Length];
    private readonly MeshBuffer buffer = new(mesh);

    public void Add(ShaderProgram program, Vector4 place, float share)
    {
        var level = 0;
        while (level + 1 < levels.Length && share <= levels[level + 1])
            level++;
        places[level][counts[level]++] = place;
        if (counts[level] == PlacesPerCall)
            Flush(program, level);
    }

    public void Flush(ShaderProgram program)
    {
        for (var level = 0; level < levels.Length; level++)
            Flush(program, level);
    }

    private void Flush(ShaderProgram program, int level)
    {
        if (counts[level] == 0)
            return;
        buffer.Refresh(mesh);
        program.Set(list, places[level].AsSpan(0, counts[level]));
        buffer.DrawFirst(counts[level], (int)(mesh.IndexCount / indicesPerPart * levels[level]) * indicesPerPart);
        counts[level] = 0;
    }
}
