namespace Torvane;

/// <summary>The ranks in the panel of the guild.</summary>
public sealed partial class GuildRoleRows : SelectionList<GuildRoleData, UIGuildRole, UIGuildRoleSelectionManager>
{
    public void Show(List<GuildRoleData> roles) => ShowRows(roles);

    protected override object? IdOf(GuildRoleData record) => null;

    protected override object? IdOf(GuildRoleData record, int index) => index;
}

/// <summary>Everything that a guild can learn, in its panel.</summary>
public sealed partial class GuildSkillRows : SelectionList<UIGuildSkillData, UIGuildSkill, UIGuildSkillSelectionManager>
{
    public void Show(GuildData guild) =>
        ShowRows([.. GameInstance.GuildSkills.Values.Select(skill => new UIGuildSkillData(skill, guild.GetSkillLevel(skill.DataId)))]);

    protected override object? IdOf(UIGuildSkillData record) => record.guildSkill?.DataId;

    protected override void Fill(UIGuildSkill row, UIGuildSkillData record, int index)
    {
        base.Fill(row, record, index);
        row.GameObject.GetInChildren<UIGuildSkillDragHandler>(includeInactive: true)?.SetupForSkills(row);
    }
}
