namespace Brevant;

/// <summary>Where it would ask whether the player may be followed. Nobody follows players, so it goes at once.</summary>
public partial class IOSATTController : Component
{
    protected override void OnCreated() => GameObject.Destroy();
}
