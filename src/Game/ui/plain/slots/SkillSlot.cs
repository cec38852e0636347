/*
 * Offers a skill to look at, to drag out or to use by double click, and refuses whatever is
 * dropped on it. Describe relies on Skill, which only Show sets.
 */
using Torvane;

namespace Brevant;

/// <summary>A skill to look at and to drag to a hotkey.</summary>
public sealed class SkillSlot : PlainSlot
{
    public BaseSkill? Skill { get; private set; }

    public int Level { get; private set; }

    public void Show(BaseSkill skill, int level)
    {
        (Skill, Level) = (skill, level);
        // Zero is also the amount a slot starts with, so the base leaves the label alone.
        Show(skill.Icon, 0);
        icon.Colour = level > 0 ? Colour.White : new Colour(1, 1, 1, 0.35f);
    }

    protected override (string Title, string Text) Describe() => ItemTexts.Describe(Skill!, Level);

    protected override bool Take(PlainSlot source) => false;

    protected override void Use()
    {
        if (Skill is { IsPassive: false } && Level > 0)
            HotkeyBar.Use(HotkeyType.Skill, Skill.Id);
    }
}
