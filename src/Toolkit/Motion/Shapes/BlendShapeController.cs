using Engine.Pictures;

namespace Toolkit;

/// <summary>Sets groups of shapes together.</summary>
public class BlendShapeController
{
    private BlendShapeUtil util = new();
    private BlendShapeMasterData masterData = new();

    public void Init(BlendShapeMasterData masterData, GameObject gameObject)
    {
        this.masterData = masterData;
        util = new BlendShapeUtil();
        util.Init(gameObject);
    }

    public void AddMesh(ModelView renderer) => util.AddMesh(renderer);

    public void SetWeight(string key, float value)
    {
        if (!masterData.BlendGroupParam.TryGetValue(key, out var names))
        {
            Log.Error($"BlendShapeController Set blend shape weight failed: key {key} not found.");
            return;
        }
        if (names.Length == 0)
            Log.Error($"BlendShapeController Set blend shape weight failed: key {key} is empty.");
        for (var i = 0; i < names.Length; i++)
        {
            if (string.IsNullOrEmpty(names[i]))
                Log.Error($"BlendShapeController Set blend shape weight failed: key {key} index {i} is empty.");
            else
                util.SetWeight(names[i], value);
        }
    }
}
