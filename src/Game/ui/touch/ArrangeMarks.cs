/*
 * Draws a ring around each control that the input manager lists and gives the chosen one its own
 * sprite and colour. The rings are copied from one template on enabling, and then follow their
 * controls in every late frame.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Rings around all controls that can be moved, however faint the player has made those.</summary>
[HookOrder(LateFrame = 20)]
public sealed class ArrangeMarks : Component
{
    // Around the control, in units.
    private const float Gap = 5;

    [Authored] private Image ring = null!;
    [Authored] private Sprite chosenSprite = null!;
    [Authored] private Colour chosenColour;

    private readonly List<(MobileInputConfig Control, Image Ring)> marks = [];
    private Sprite? plainSprite;
    private Colour plainColour;

    protected override void OnEnabled()
    {
        // Rings are made once and reused on later openings. Without a manager nothing is made, and
        // the next enabling tries again.
        if (marks.Count > 0 || MobileInputConfigManager.Instance is not { } manager)
            return;
        (plainSprite, plainColour) = (ring.Sprite, ring.Colour);
        foreach (var control in manager.Entries)
            marks.Add((control, ring.Copy(GameObject)));
    }

    protected override void OnLateFrame()
    {
        foreach (var (control, mark) in marks)
        {
            mark.GameObject.SetActive(control.GameObject.ActiveInHierarchy);
            var isChosen = MobileInputConfigManager.Instance?.Chosen == control;
            (mark.Sprite, mark.Colour) = isChosen ? (chosenSprite, chosenColour) : (plainSprite, plainColour);
            var (rect, around) = ((RectTransform)mark.Transform, control.RectTransform);
            // A control 100 wide at scale 1.5 gets a ring of 100 * 1.5 + 2 * 5 = 160. The X scale
            // serves for both axes.
            rect.Size = around.Size * around.LocalScale.X + new Vector2(2 * Gap);
            rect.Position = new Vector3(around.WorldRect.Centre, 0);
        }
    }
}
