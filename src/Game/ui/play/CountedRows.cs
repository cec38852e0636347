using Engine.Widgets;

namespace Brevant;

/// <summary>A part of a list, with a head that says how many rows it has. Without any nothing is left of it.</summary>
public sealed class CountedRows : Component
{
    [Authored] private Transform rows = null!;
    [Authored] private GameObject head = null!;
    [Authored] private Label count = null!;

    private int shown = -1;

    protected override void OnFrame()
    {
        var there = rows.GameObject.ActiveSelf ? rows.Children.Count : 0;
        if (there == shown)
            return;
        shown = there;
        count.Text = $"{there}";
        head.SetActive(there > 0);
        GetOrAdd<LayoutElement>().IsIgnored = there == 0; // nor a gap
    }
}
