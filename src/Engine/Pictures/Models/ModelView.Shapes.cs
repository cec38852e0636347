/*
 * Mixes the model's mesh with those of its shapes, by weight, into one mesh that the view keeps.
 * SetWeight only marks that mesh as stale; Blend makes it again when Mesh next asks for it, or
 * when the source's version has changed.
 */
namespace Engine.Pictures;

// The model can take other shapes, by weights from 0 to 100 that may go beyond.
public sealed partial class ModelView
{
    [Authored] private BlendShape[] shapes = [];

    private float[] weights = [];
    private Mesh? blended;
    private int blendedVersion = -1;

    /// <summary>
    /// New shapes drop the old weights, so GetWeight gives 0 for each until SetWeight is called.
    /// </summary>
    public BlendShape[] Shapes { get => shapes; set => (shapes, weights, blended) = (value, [], null); }

    /// <summary>-1 if there is none of that name.</summary>
    public int FindShape(string name) => Array.FindIndex(shapes, shape => shape.name == name);

    public float GetWeight(int index) => index < weights.Length ? weights[index] : 0;

    public void SetWeight(int index, float weight)
    {
        // From here on weights isn't empty, and Mesh goes through Blend even if the weight is 0.
        if (weights.Length < shapes.Length)
            Array.Resize(ref weights, shapes.Length);
        weights[index] = weight;
        blendedVersion = -1;
    }

    private Mesh Blend(Mesh source)
    {
        if (blended is not null && blendedVersion == source.Version)
            return blended;
        blendedVersion = source.Version;
        blended ??= new Mesh { Name = source.Name, BoneCount = source.BoneCount, BendingCount = source.BendingCount, Sway = source.Sway };
        var vertices = blended.Vertices.Length == source.VertexCount ? blended.Vertices : new MeshVertex[source.VertexCount];
        // Starts from the source each time, or the shapes would add up from one blend to the next.
        source.Vertices.AsSpan(0, vertices.Length).CopyTo(vertices);
        for (var i = 0; i < weights.Length; i++)
        {
            if (weights[i] == 0)
                continue;
            var shape = shapes[i].model.Mesh;
            if (shape.VertexCount != vertices.Length)
            {
                Log.Error($"{Name}: the shape '{shapes[i].name}' has other corners than its model");
                // Without this the error would be logged again at each new blend.
                weights[i] = 0;
                continue;
            }
            for (var j = 0; j < vertices.Length; j++)
            {
                // Only the difference to the source is added: 50 goes half of the way to the
                // shape, 150 half as far again beyond it.
                vertices[j].Position += (shape.Vertices[j].Position - source.Vertices[j].Position) * (weights[i] / 100);
                vertices[j].Normal += (shape.Vertices[j].Normal - source.Vertices[j].Normal) * (weights[i] / 100);
            }
        }
        blended.Set(vertices, vertices.Length, source.Indices, source.IndexCount);
        return blended;
    }
}
