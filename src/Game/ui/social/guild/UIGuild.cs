using Engine.Widgets;

namespace Torvane;

/// <summary>The player's guild: its members, ranks and skills, and what he may change. It is drawn anew whenever the server tells of it.</summary>
public partial class UIGuild : UISocialGroup<UIGuildCharacter>
{
    public UILocaleKeySetting formatKeyGuildName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLeaderName = new(UIFormatKeys.UI_FORMAT_SOCIAL_LEADER);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public UILocaleKeySetting formatKeySkillPoint = new(UIFormatKeys.UI_FORMAT_SKILL_POINTS);
    public UILocaleKeySetting formatKeyMessage = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyMessage2 = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyScore = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyRank = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UIGuildCreate? uiGuildCreate;
    public UIGuildRoleSetting? uiGuildRoleSetting;
    public UIGuildMemberRoleSetting? uiGuildMemberRoleSetting;
    public UIGuildRole? uiRoleDialog;
    public UIGuildRole? uiRolePrefab;
    public Transform? uiRoleContainer;
    public UIGuildSkill? uiSkillDialog;
    public UIGuildSkill? uiSkillPrefab;
    public Transform? uiSkillContainer;
    public UIGuildIcon? uiGuildIcon;
    public TextWrapper? textGuildName;
    public TextWrapper? textLeaderName;
    public TextWrapper? textLevel;
    public TextWrapper? textSkillPoint;
    public TextWrapper? textMessage;
    public TextWrapper? textMessage2;
    public TextWrapper? textScore;
    public TextWrapper? textRank;
    public UIGageValue? uiGageExp;
    public InputFieldWrapper? inputFieldMessage;
    public InputFieldWrapper? inputFieldMessage2;
    public Toggle? toggleAutoAcceptRequests;
    public Toggle? toggleNotAutoAcceptRequests;
    public GameObject[] autoAcceptRequestsObjects = [];
    public GameObject[] notAutoAcceptRequestsObjects = [];

    private string? _guildMessage;
    private string? _guildMessage2;
    private GuildRoleRows? roleRows;
    private GuildSkillRows? skillRows;

    public GuildData? Guild => GameInstance.JoinedGuild;

    public UIList RoleList => Roles.CacheList;

    public UIList SkillList => Skills.CacheList;

    public UIGuildRoleSelectionManager RoleSelectionManager => Roles.CacheSelectionManager;

    public UIGuildSkillSelectionManager SkillSelectionManager => Skills.CacheSelectionManager;

    private GuildRoleRows Roles
    {
        get
        {
            if (roleRows is null)
            {
                roleRows = Add<GuildRoleRows>();
                roleRows.Use(uiRoleDialog, uiRolePrefab, uiRoleContainer);
            }
            return roleRows;
        }
    }

    private GuildSkillRows Skills
    {
        get
        {
            if (skillRows is null)
            {
                skillRows = Add<GuildSkillRows>();
                skillRows.Use(uiSkillDialog, uiSkillPrefab, uiSkillContainer);
            }
            return skillRows;
        }
    }

    public override int GetSocialId() => GameInstance.PlayingCharacter?.GuildId ?? 0;

    public override int GetMaxMemberAmount() => Guild?.MaxMember() ?? 0;

    public override bool IsLeader(string characterId) => Guild?.IsLeader(characterId) == true;

    public override bool CanKick(string characterId) => Guild?.CanKick(characterId) == true;

    public bool IsRoleAvailable(byte guildRole) => Guild?.IsRoleAvailable(guildRole) == true;

    public void OnSelectRole(UIGuildRole ui) => Roles.OnSelect(ui);

    public void OnDeselectRole(UIGuildRole ui) => Roles.OnDeselect(ui);

    public void OnRoleDialogHide() => Roles.OnDialogHide();

    public void OnSelectSkill(UIGuildSkill ui) => Skills.OnSelect(ui);

    public void OnDeselectSkill(UIGuildSkill ui) => Skills.OnDeselect(ui);

    public void OnSkillDialogHide() => Skills.OnDialogHide();

    public void UpdateGuildUIs(UpdateGuildMessage.UpdateType updateType, GuildData? guild)
    {
        if (guild is null)
            return;
        guild.GetSortedMembers(out var members, out _);
        ShowMembers(members);
        Roles.Show(guild.roles);
        Skills.Show(guild);
    }

    protected override void FillMember(UISocialCharacter row, SocialCharacterData member)
    {
        row.uiSocialGroup = this;
        if (row is UIGuildCharacter guildRow && Guild is { } guild)
        {
            var role = guild.GetMemberRole(member.id);
            guildRow.Setup(member, role, guild.GetRole(role));
        }
        else
            row.Data = member;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _ = Roles;
        _ = Skills;
        ShowGroup();
        ClientGuildActions.onNotifyGuildUpdated += OnGuildChanged;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        uiGuildCreate?.Hide();
        ClientGuildActions.onNotifyGuildUpdated -= OnGuildChanged;
    }

    protected override void ShowGroup() => UpdateGuildUIs(UpdateGuildMessage.UpdateType.Create, Guild);

    private void OnGuildChanged(UpdateGuildMessage.UpdateType updateType, GuildData? guild) => MarkStale();
}
