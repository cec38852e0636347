namespace Engine.Pictures;

/// <summary>Lets one form of a plant fade into the next for the player's camera, or its crown would jump.</summary>
internal struct FormChange
{
    private const float Seconds = 0.5f;

    private Mesh? chosen;
    private Mesh? former;

    /// <summary>What was shown until now; null once that is gone, and for other cameras.</summary>
    public Mesh? Former { get; private set; }

    /// <summary>0 to 1: how much of the former one is gone.</summary>
    public float Share { get; private set; }

    public void Show(Mesh? shown, Camera camera, bool isSeen)
    {
        Former = null;
        if (camera.Focus is null)
            return;
        if (chosen != shown)
            (former, chosen, Share) = (chosen, shown, 0);
        Share += camera.SincePicture / Seconds;
        if (Share >= 1 || !isSeen)
            former = null;
        Former = former;
    }
}
