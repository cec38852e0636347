/*
 * Adds guild skills to what the assigner offers. ListGuildSkills fills the rows when the panel
 * opens, and picking a row assigns its skill to the current hotkey and closes the panel.
 */
namespace Torvane;

// What the guild has learnt, for whoever belongs to one.
public partial class UICharacterHotkeyAssigner
{
    public UIGuildSkill? uiGuildSkillPrefab;
    public Transform? uiGuildSkillContainer;

    public UIList CacheGuildSkillList => field ??= MakeList(uiGuildSkillPrefab?.GameObject, uiGuildSkillContainer);

    public UIGuildSkillSelectionManager CacheGuildSkillSelectionManager => field ??= GetOrAdd<UIGuildSkillSelectionManager>();

    public void OnSelectGuildSkill(UIGuildSkill ui)
    {
        if (ui.GuildSkill is { } skill)
            GameInstance.PlayingCharacterEntity?.AssignGuildSkillHotkey(uiCharacterHotkey!.hotkeyId, skill);
        Hide();
    }

    /// <summary>
    /// Returns how many rows are on offer, which OnShow adds to the skills and items. With three
    /// skills learnt and one refused by the key, it returns 2.
    /// </summary>
    private int ListGuildSkills()
    {
        var manager = CacheGuildSkillSelectionManager.With(UISelectionMode.SelectSingle);
        manager.eventOnSelect.AddOnce(OnSelectGuildSkill);
        manager.Clear();
        // Done before the guild is checked, so rows from an earlier opening don't linger once the
        // player has no guild.
        CacheGuildSkillList.HideAll();
        if (GameInstance.JoinedGuild is not { } guild)
            return 0;
        CacheGuildSkillList.Generate(guild.GetSkillLevels(), (_, entry, made) =>
        {
            if (made?.Get<UIGuildSkill>() is not { } row)
                return;
            // The guild's levels are keyed by id, so an id without a known skill is hidden just
            // like one the key refuses.
            if (!GameInstance.GuildSkills.TryGetValue(entry.Key, out var skill) || !uiCharacterHotkey!.CanAssignGuildSkill(skill))
            {
                row.Hide();
                return;
            }
            row.ShowData(new(skill, entry.Value));
            manager.Add(row);
        });
        return manager.Count;
    }
}
