namespace Torvane;

public class GuildIconEvent : AuthoredEvent<GuildIcon?>;

public class UIGuildIconEvent : AuthoredEvent<UIGuildIcon>;

public class GuildListEntryEvent : AuthoredEvent<GuildListEntry>;

public class UIGuildListEntryEvent : AuthoredEvent<UIGuildListEntry>;

public class GuildRoleEvent : AuthoredEvent<GuildRoleData>;

public class UIGuildRoleEvent : AuthoredEvent<UIGuildRole>;

public class GuildSkillEvent : AuthoredEvent<UIGuildSkillData>;

public class UIGuildSkillEvent : AuthoredEvent<UIGuildSkill>;
