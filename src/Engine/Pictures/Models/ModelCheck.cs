/*
 * Reports in words what would keep a model from being meshed or make it look wrong. The bone and
 * colour names of its shapes are looked up in the model, and what some kinds need is tested. Then
 * the near mesh is made on trial, and if that runs out of corners the error's message becomes the
 * report.
 */
namespace Engine.Pictures;

/// <summary>The names in a model's shapes mean bones and colours that it has, and its finest form fits into one mesh.</summary>
internal sealed class ModelCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not Model model)
            yield break;
        foreach (var shape in model.shapes)
        {
            foreach (var bone in $"{shape.on} {shape.drape}".Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                if (model.Skeleton.Find(bone) < 0)
                    yield return $"there is no bone '{bone}'";
            }
            // A shape of kind Model is let off, since the mesher leaves a nested model in the
            // colours it already has.
            foreach (var colour in shape.rings.Select(ring => ring.Colour).Append(shape.colour).Append(shape.top).Append(shape.cover).Append(shape.below))
            {
                if (!string.IsNullOrEmpty(colour) && shape.kind != ShapeKind.Model && model.FindColour(colour) is null)
                    yield return $"no colour is called '{colour}'";
            }
            if (shape.kind == ShapeKind.Model && shape.of is null)
                yield return "a shape of kind Model needs 'of'";
            if (shape.kind == ShapeKind.Tube && shape.rings.Count < 2)
                yield return "a tube needs two rings";
            if (shape.kind == ShapeKind.Sheet && shape.outline.Count < 3)
                yield return "a sheet needs three corners";
        }
        // The near mesh comes first, and the plain one is asked for only once that has succeeded.
        // Bones without shapes pass, since such a model can still lend its skeleton.
        if (FindExcess(model) is { } excess)
            yield return excess;
        else if (model.Mesh.VertexCount == 0 && model.bones.Count == 0)
            yield return "the model has no shapes";
    }

    // Else it is missed only when somebody comes near.
    private static string? FindExcess(Model model)
    {
        try
        {
            _ = model.NearMesh;
            return null;
        }
        catch (InvalidOperationException error)
        {
            return error.Message;
        }
    }
}
