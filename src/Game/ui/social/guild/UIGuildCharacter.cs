namespace Torvane;

/// <summary>A member of a guild, with his rank.</summary>
public partial class UIGuildCharacter : UISocialCharacter
{
    public UILocaleKeySetting formatKeyGuildRole = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiGuildRole;

    public byte GuildRole { get; set; }

    public void Setup(SocialCharacterData data, byte guildRole, GuildRoleData guildRoleData)
    {
        Data = data;
        GuildRole = guildRole;
        uiGuildRole?.Write(formatKeyGuildRole, guildRoleData.ShownName);
    }
}
