/*
 * Shows one skill of the playing character, chosen by Index, with its level and a button to raise
 * it. OnFrame finds the skill and rewrites the row only when the skill, its total level or the
 * whole skill points have changed. The button acts on the skill last shown and does nothing before
 * there is one.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

public sealed class SkillRow : Component
{
    [Authored] private SkillSlot slot = null!;
    [Authored] private Label title = null!;
    [Authored] private Label level = null!;
    [Authored] private Button raise = null!;

    private int shownLevel = -1;
    private int shownPoints = -1;
    private BaseSkill? skill;

    /// <summary>Among the character's skills.</summary>
    public int Index { get; set; }

    protected override void OnCreated() =>
        raise.onClick.Add(() =>
        {
            if (skill is not null)
                GameInstance.ClientCharacterHandlers?.RequestIncreaseSkillLevel(
                    new() { dataId = skill.DataId }, ClientCharacterActions.ResponseIncreaseSkillLevel);
        });

    protected override void OnFrame()
    {
        // An index past the end of the list leaves the row as it was.
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || Index >= player.Skills.Count)
            return;
        var entry = player.Skills[Index];
        if (entry.GetSkill() is not { } found)
            return;
        var total = player.CachedData.Skills.GetValueOrDefault(found);
        // Whether it can be raised takes a while to find out.
        if (found == skill && total == shownLevel && (int)player.SkillPoint == shownPoints)
            return;
        (skill, shownLevel, shownPoints) = (found, total, (int)player.SkillPoint);
        slot.Show(found, total);
        title.Text = found.Title;
        level.Text = total > 0 ? $"Level {total} / {Math.Max(1, found.maxLevel)}" : "Not learnt";
        // The check gets the entry's own level, while the label shows the total from the cached
        // data.
        raise.GameObject.SetActive(found.CanLevelUp(player, entry.level, out _));
    }
}
