namespace Torvane;

public partial class UIGuildIconSelectionManager : UISelectionManager<GuildIcon?, UIGuildIcon, GuildIconEvent, UIGuildIconEvent>;

public partial class UIGuildListSelectionManager : UISelectionManager<GuildListEntry, UIGuildListEntry, GuildListEntryEvent, UIGuildListEntryEvent>;

public partial class UIGuildRoleSelectionManager : UISelectionManager<GuildRoleData, UIGuildRole, GuildRoleEvent, UIGuildRoleEvent>;

public partial class UIGuildSkillSelectionManager : UISelectionManager<UIGuildSkillData, UIGuildSkill, GuildSkillEvent, UIGuildSkillEvent>;
