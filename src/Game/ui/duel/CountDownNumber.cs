using Torvane;

namespace Brevant;

/// <summary>The large number of a count-down, on a plate that goes with it at 0.</summary>
public sealed class CountDownNumber : Component
{
    private static readonly LiveList<CountDownNumber> shown = [];

    [Authored] private TextWrapper text = null!;
    [Authored] private GameObject plate = null!;

    /// <summary>These seconds are for nothing else.</summary>
    public static bool IsSeen => shown.Count > 0;

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);

    public void Show(int seconds)
    {
        text.text = TextFormat.Number(seconds, "N0");
        plate.SetActive(seconds > 0);
    }
}
