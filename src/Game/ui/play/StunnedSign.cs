using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says over the player's head that he is stunned, and for how long: his keys do nothing meanwhile.</summary>
[HookOrder(LateFrame = 62)] // when it is known where he is seen
public sealed class StunnedSign : Component, IGivesWay
{
    private const float Gap = 4;

    [Authored] private WidgetGroup plate = null!;
    [Authored] private Label text = null!;

    private string told = "";
    private double endsAt;
    private int shown;

    protected override void OnLateFrame()
    {
        var left = FindSecondsLeft();
        var head = SeenBodies.HeroFace;
        plate.Opacity = left > 0 && head.Height > 0 ? 1 : 0;
        if (plate.Opacity == 0)
            return;
        if (left != shown)
            text.Text = $"{LocalizeManager.Instance.GetText("TEXT_STUNNED")} {SecondsText.Tell($"{left}")}";
        shown = left;
        var rect = (RectTransform)Transform;
        rect.Position = new Vector3(head.Centre.X, head.Top + (Gap + rect.Height / 2) * Canvas.ScreenScale, 0);
    }

    // Only the server counts the entry down.
    private int FindSecondsLeft()
    {
        if (GameInstance.PlayingCharacterEntity is not { IsStunned: true } hero || hero.IsDead())
            return 0;
        var buffs = hero.Buffs;
        for (var i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].GetBuff().GetBuff().ailment is not (AilmentPresets.Stun or AilmentPresets.Freeze))
                continue;
            if (buffs[i].id != told)
                (told, endsAt) = (buffs[i].id, Time.Now + buffs[i].buffRemainsDuration);
            return Math.Max(1, (int)Math.Ceiling(endsAt - Time.Now));
        }
        return 0;
    }
}
