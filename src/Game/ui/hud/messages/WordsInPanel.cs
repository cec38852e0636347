using Engine.Widgets;

namespace Brevant;

/// <summary>Room for what is refused in a panel that covers the usual place: above the button that it's about.</summary>
public sealed class WordsInPanel : Component
{
    private static readonly LiveList<WordsInPanel> all = [];

    private const float Room = 56;

    /// <summary>What stands there otherwise, and moves up meanwhile.</summary>
    [Authored] private RectTransform[] raised = [];

    /// <summary>Above those.</summary>
    [Authored] private RectTransform shortened = null!;

    private bool isRaised;

    /// <summary>In pixels. Lines stand on its lower edge.</summary>
    public static Rectangle? Place => all.Count > 0 ? ((RectTransform)all[^1].Transform).WorldRect : null;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame()
    {
        if (RefusalPlace.IsRead == isRaised)
            return;
        isRaised = !isRaised;
        var way = isRaised ? Room : -Room;
        foreach (var part in raised)
            part.AnchoredPosition += new Vector2(0, way);
        shortened.SizeDelta -= new Vector2(0, way);
        shortened.AnchoredPosition += new Vector2(0, way * (1 - shortened.Pivot.Y));
    }
}
