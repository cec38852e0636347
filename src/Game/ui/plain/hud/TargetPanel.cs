/*
 * Shows the title, level and hit points of one chosen entity. Show picks the entity, leaving out
 * the player's own character, and switches the panel on or off; from then on OnFrame reads the
 * entity afresh and switches the panel off once it no longer exists.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player has chosen, and how much life is left in it.</summary>
public sealed class TargetPanel : Component
{
    [Authored] private Label title = null!;
    [Authored] private Label level = null!;
    [Authored] private ValueBar hp = null!;

    private BaseGameEntity? target;
    /// <summary>
    /// Starts at -1, so that even level 0, used for a target that is no character, differs on the
    /// first frame and clears the label.
    /// </summary>
    private int shownLevel = -1;

    public void Show(BaseGameEntity? entity)
    {
        target = entity.Exists() && entity != GameInstance.PlayingCharacterEntity ? entity : null;
        GameObject.SetActive(target is not null);
    }

    protected override void OnFrame()
    {
        if (!target.Exists())
        {
            GameObject.SetActive(false);
            return;
        }
        title.Text = target.Title;
        var targetLevel = (target as BaseCharacterEntity)?.Level ?? 0;
        if (targetLevel != shownLevel)
        {
            shownLevel = targetLevel;
            level.Text = targetLevel > 0 ? $"{targetLevel}" : "";
        }
        var damageable = target as DamageableEntity;
        hp.GameObject.SetActive(damageable is not null);
        if (damageable is not null)
            hp.Show(damageable.CurrentHp, damageable.MaxHp);
    }
}
