using Engine.Space;

namespace Torvane;

/// <summary>Nobody can be hurt here. Whoever leaves one of two that overlap is still inside the other, which says so in the same step.</summary>
public partial class SafeArea : Component, ITriggerListener
{
    /// <summary>What lies on it is passed by rays.</summary>
    public const int IgnoreRaycastLayer = 2;

    /// <summary>Metres from which a sword reaches across.</summary>
    public const float BeforeEdge = 3;

    private static readonly LiveList<SafeArea> all = [];

    private Collider? Ground => field ??= Get<Collider>();

    public static bool IsAt(Vector3 place, float width = 0.1f) => DistanceFrom(place) <= width;

    /// <summary>By whoever goes from one place to the other. Who only touches it with his shoulder is inside as well.</summary>
    public static bool IsEntered(Vector3 from, Vector3 to, float shoulder = 0.1f) => IsAt(to, shoulder) && !IsAt(from);

    /// <summary>Metres from outside to the nearest one; infinite if there is none.</summary>
    public static float DistanceFrom(Vector3 place)
    {
        var nearest = float.PositiveInfinity;
        foreach (var area in all)
        {
            if (area.Ground is { } ground)
                nearest = MathF.Min(nearest, Vector3.Distance(place, ground.ClosestPoint(place)));
        }
        return nearest;
    }

    /// <summary>Nobody can hurt it there, or whoever goes up to it may stand where nobody strikes. It will come out again.</summary>
    public static bool Shelters(BaseGameEntity thing) =>
        thing is BaseMonsterCharacterEntity beast && (beast.IsInSafeArea || DistanceFrom(beast.EntityTransform.Position) < BeforeEdge);

    protected override void OnCreated() => GameObject.Layer = IgnoreRaycastLayer;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnStarted()
    {
        if (GameObject.TryGet<SphereCollider>(out var ball))
            SafeEdge.Show(ball);
    }

    public void OnTriggerEnter(Collider other) => Set(other, true);

    public void OnTriggerStay(Collider other) => Set(other, true);

    public void OnTriggerLeave(Collider other) => Set(other, false);

    private static void Set(Collider other, bool isInSafeArea)
    {
        if (other.GameObject.TryGet<IDamageableEntity>(out var entity))
            entity.IsInSafeArea = isInSafeArea;
    }
}
