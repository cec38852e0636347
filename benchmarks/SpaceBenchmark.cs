/// <summary>Rays through many colliders, and a crowd that walks.</summary>
public sealed class SpaceBenchmark : IBenchmark
{
    public string Name => "space";

    public bool Run() => SpaceRays.Hold() & SpaceCrowd.Hold();
}
