namespace Torvane;

public partial struct GuildRoleData
{
    public string? roleName;
    public bool canInvite;
    public bool canKick;
    public bool canUseStorage;

    /// <summary>Of each member's experience, for the guild.</summary>
    public byte shareExpPercentage;
}
