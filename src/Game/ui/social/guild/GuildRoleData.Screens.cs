using Engine.Widgets;

namespace Torvane;

public partial struct GuildRoleData
{
    /// <summary>The ranks that guilds begin with are called the same everywhere, and read in each player's language.</summary>
    public readonly string ShownName => Markup.Neutralize(LanguageManager.Translate(roleName ?? ""));
}
