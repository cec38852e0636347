using Engine.Space;

namespace Torvane;

/// <summary>Nobody can be hurt here. Whoever leaves one of two that overlap counts as outside.</summary>
public partial class SafeArea : Component, ITriggerListener
{
    /// <summary>What lies on it is passed by rays.</summary>
    public const int IgnoreRaycastLayer = 2;

    protected override void OnCreated() => GameObject.Layer = IgnoreRaycastLayer;

    public void OnTriggerEnter(Collider other) => Set(other, true);

    public void OnTriggerLeave(Collider other) => Set(other, false);

    private static void Set(Collider other, bool isInSafeArea)
    {
        if (other.GameObject.TryGet<IDamageableEntity>(out var entity))
            entity.IsInSafeArea = isInSafeArea;
    }
}
