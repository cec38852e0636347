/// <summary>Rays through many colliders, a crowd that walks, and routes.</summary>
public sealed class SpaceBenchmark : IBenchmark
{
    public string Name => "space";

    public bool Run() => SpaceRays.Hold() & SpaceCrowd.Hold() & SpaceRoutes.Hold();
}
