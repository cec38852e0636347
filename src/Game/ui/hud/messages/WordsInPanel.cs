using Engine.Widgets;

namespace Brevant;

/// <summary>Room for what is refused in a panel that covers the usual place: above the button that it's about.</summary>
public sealed class WordsInPanel : Component
{
    private static readonly LiveList<WordsInPanel> all = [];

    /// <summary>What stands there otherwise.</summary>
    [Authored] private GameObject before = null!;

    /// <summary>In pixels. Lines stand on its lower edge.</summary>
    public static Rectangle? Place => all.Count > 0 ? ((RectTransform)all[^1].Transform).WorldRect : null;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame() => before.GetOrAdd<WidgetGroup>().Opacity = RefusalPlace.IsRead ? 0 : 1;
}
