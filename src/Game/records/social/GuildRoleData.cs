using Engine.Net;

namespace Torvane;

/// <summary>What members of one rank may do.</summary>
public partial struct GuildRoleData : INetRecord
{
    public string roleName;
    public bool canInvite;
    public bool canKick;
    public bool canUseStorage;

    /// <summary>Of their experience that the guild gains on top.</summary>
    public byte shareExpPercentage;
}
