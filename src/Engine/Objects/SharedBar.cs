namespace Engine;

/// <summary>Parts that are worked on at the same time fill one bar, each its own share of it.</summary>
internal sealed class SharedBar(IProgress<float> bar)
{
    private readonly Lock filling = new();
    private float filled;

    public void Add(float share)
    {
        lock (filling)
            bar.Report(filled += share);
    }
}
