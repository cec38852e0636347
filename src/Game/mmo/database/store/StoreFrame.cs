namespace Torvane;

/// <summary>What one server asked in one go. All of it is kept, or nothing.</summary>
/// <param name="answered">When all answers are on their way.</param>
/// <param name="lost">Whether it was kept can't be known; the asker has to look.</param>
internal sealed class StoreFrame(Action answered, Action lost)
{
    public List<StoreOperation> Operations { get; } = [];

    public bool IsKept { get; set; }

    public void Answer()
    {
        foreach (var operation in Operations)
            operation.Answer(IsKept);
        answered();
    }

    public void Lose() => lost();
}
