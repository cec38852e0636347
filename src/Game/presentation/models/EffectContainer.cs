namespace Torvane;

/// <summary>A place on a model where effects appear.</summary>
public partial struct EffectContainer
{
    public string? effectSocket;
    public Transform? transform;
}
