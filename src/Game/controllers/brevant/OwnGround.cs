namespace Torvane;

/// <summary>Where a character fights by himself: some steps around where his player last had him in hand.</summary>
internal sealed class OwnGround
{
    private const float Width = 7; // metres from its middle

    private Vector3 _middle;

    public void Begin(Vector3 place) => _middle = place;

    public bool Holds(Vector3 foe) => MapPlane.Along(foe - _middle).Length() < Width;
}
