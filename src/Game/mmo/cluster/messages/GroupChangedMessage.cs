using Engine.Net;

namespace Torvane.MMO;

/// <summary>A party or guild has changed; who has members of it reads it anew.</summary>
public partial struct GroupChangedMessage : INetRecord
{
    public int id;

    /// <summary>Who has just joined a guild, if others did it for him.</summary>
    public string? newMember;
}
