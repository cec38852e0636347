namespace Torvane;

/// <summary>Nothing can be built that touches it.</summary>
public partial class NoConstructionArea : Component
{
    protected override void OnCreated() => GameObject.Layer = SafeArea.IgnoreRaycastLayer;
}
