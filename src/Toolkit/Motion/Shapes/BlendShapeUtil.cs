using Engine.Pictures;

namespace Toolkit;

/// <summary>Sets a shape on every part of a model that has it.</summary>
public class BlendShapeUtil
{
    private Dictionary<string, ModelView[]> boundDict = [];

    /// <summary>Parts that are hidden now have to be added by hand.</summary>
    public void Init(GameObject modelObject)
    {
        boundDict = [];
        foreach (var view in modelObject.GetAllInChildren<ModelView>())
            AddMesh(view);
    }

    public void AddMesh(ModelView skinnedMeshRenderer)
    {
        foreach (var shape in skinnedMeshRenderer.Shapes)
            boundDict[shape.name] = [.. boundDict.GetValueOrDefault(shape.name) ?? [], skinnedMeshRenderer];
    }

    public void SetWeight(string key, float value)
    {
        if (!boundDict.TryGetValue(key, out var views))
        {
            Log.Error($"Set blendshape weight failed: key {key} not found");
            return;
        }
        foreach (var view in views)
            view.SetWeight(view.FindShape(key), value);
    }
}
