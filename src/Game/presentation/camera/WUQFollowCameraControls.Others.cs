namespace Torvane;

/// <summary>
/// Trees don't hide the rest of a fight either: the next foes, and friends with theirs. Each keeps his place among those shown, or what
/// stands before him would come back for a moment whenever another one falls.
/// </summary>
public partial class WUQFollowCameraControls
{
    private const float OthersSmoothing = 3;

    private readonly Transform?[] shownOthers = new Transform?[3];

    /// <summary>Who takes part in the fight beside the target and whom it fights; the first come before all others.</summary>
    public List<Transform> Others { get; } = [];

    private void ShowOthers()
    {
        var shown = targetCamera.Shown.AsSpan(1);
        foreach (var other in Others)
        {
            if (Array.IndexOf(shownOthers, other) < 0 && Array.IndexOf(shownOthers, null) is >= 0 and var free)
                shownOthers[free] = other;
        }
        for (var i = 0; i < shown.Length; i++)
        {
            var isThere = shownOthers[i] is { } other && other.Exists() && Others.Contains(other);
            var share = MathF.Max(0, shown[i].W + (isThere ? 1 : -1) * Time.Delta * OthersSmoothing);
            shown[i] = new Vector4(isThere ? shownOthers[i]!.Position + Vector3.UnitY : shown[i].AsVector3(), MathF.Min(share, 1));
            if (share == 0)
                shownOthers[i] = null;
        }
    }
}
