/*
 * Shows a button while a skill that can be raised has its own button under the edge of the view,
 * and scrolls to the first such row on a click. The rows are searched anew in each frame and at
 * the click.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Tells that something can be learnt or raised below the edge of the list, and leads there.</summary>
public sealed partial class SkillsBelow : Component
{
    [Authored] private FilterSkills list = null!;
    [Authored] private ScrollView view = null!;
    [Authored] private Button sign = null!;

    protected override void OnCreated() => sign.onClick.Add(() =>
    {
        if (FindBelow() is { } row)
            view.Show((RectTransform)row.Transform);
    });

    protected override void OnFrame() => sign.GameObject.SetActive(FindBelow() is not null);

    private UICharacterSkill? FindBelow()
    {
        var edge = ((RectTransform)view.Transform).WorldRect.Y;
        foreach (var row in list.ListCharacterSkillPooling)
        {
            // Hidden rows keep old data, hence the check for active ones. The button is measured,
            // not its row, so a row half in view can still count.
            if (row.GameObject.ActiveSelf && row is { IsCanUpLevel: true, levelUpButton: { } button } && ((RectTransform)button.Transform).WorldRect.Y < edge)
                return row;
        }
        return null;
    }
}
