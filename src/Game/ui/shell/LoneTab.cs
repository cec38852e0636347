/*
 * Counts the active children in each late frame and, if there is just one and it has a Toggle,
 * hides the group and shows that tab's word in title.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Where only one tab is left nothing can be chosen: its word is a plain title.</summary>
public sealed class LoneTab : Component
{
    /// <summary>
    /// Must not be a direct child of this object: once shown, it would be counted as a second tab.
    /// </summary>
    [Authored] private Label title = null!;

    private WidgetGroup group = null!;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnLateFrame()
    {
        Toggle? lone = null;
        var count = 0;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Children[i].GameObject is { ActiveSelf: true } child)
                (lone, count) = (child.Get<Toggle>(), count + 1);
        }
        var isLone = count == 1 && lone is not null;
        // Hidden by opacity, since a child that is switched off would no longer be counted.
        group.Opacity = isLone ? 0 : 1;
        group.TakesPointer = !isLone;
        title.GameObject.SetActive(isLone);
        if (isLone && lone!.GameObject.GetInChildren<Label>() is { } word)
            title.Text = word.Text;
    }
}
