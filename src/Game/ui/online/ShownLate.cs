namespace Brevant;

/// <summary>Explains a wait that has become long.</summary>
public sealed class ShownLate : Component
{
    [Authored] private GameObject shown = null!;
    [Authored] private float after;

    private double due;

    protected override void OnEnabled()
    {
        due = Time.UnscaledNow + after;
        shown.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (Time.UnscaledNow >= due && !shown.ActiveSelf)
            shown.SetActive(true);
    }
}
