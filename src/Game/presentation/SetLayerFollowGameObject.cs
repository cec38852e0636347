namespace Torvane;

/// <summary>Keeps an object and all below it on the layer of another.</summary>
public partial class SetLayerFollowGameObject : Component
{
    public GameObject? source;
    private int _dirtyLayer = -1;

    protected override void OnFrame()
    {
        if (!source.Exists() || source.Layer == _dirtyLayer)
            return;
        _dirtyLayer = source.Layer;
        GameObject.SetLayerRecursively(_dirtyLayer, true);
    }
}
