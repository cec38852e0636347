namespace Engine.Pictures;

/// <summary>A part of the walls around a land, as one sees it from afar and from near.</summary>
internal sealed class RockStretch(Mesh plain, Func<Mesh> makeNear)
{
    public Mesh Plain => plain;

    /// <summary>Null until it is made, which nobody waits for.</summary>
    public Mesh? Near { get; private set; }

    public void MakeNear() => Near = makeNear();
}
