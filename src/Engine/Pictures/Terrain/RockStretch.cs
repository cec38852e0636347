namespace Engine.Pictures;

/// <summary>A part of the walls around a land, as one sees it from afar and from near.</summary>
internal sealed class RockStretch(Mesh plain, Func<Mesh> makeNear)
{
    private bool isComing;

    public Mesh Plain => plain;

    /// <summary>Null until it is made, which nobody waits for.</summary>
    public Mesh? Near { get; private set; }

    /// <summary>For whoever comes closer. Most walls are never seen from near.</summary>
    public void BeginNear()
    {
        if (isComing)
            return;
        isComing = true;
        Task.Run(() => Near = makeNear()).Forget();
    }
}
