using Torvane;

namespace UtilsComponents;

/// <summary>Keeps an object, and all below it, on the layer of another.</summary>
public partial class SetLayerFollowGameObject : Component
{
    public GameObject? source;
    public bool setChildrenLayersRecursively = true;

    private int dirtyLayer;

    protected override void OnLateFrame()
    {
        if (!source.Exists() || source.Layer == dirtyLayer)
            return;
        dirtyLayer = source.Layer;
        GameObject.Layer = dirtyLayer;
        if (setChildrenLayersRecursively)
            GameObject.SetLayerRecursively(dirtyLayer, true);
    }
}
