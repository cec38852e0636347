namespace Torvane.MMO;

/// <summary>Messages between central server and clients, and between the servers of a cluster.</summary>
public static class MMOMessageTypes
{
    public const ushort Request = 1;
    public const ushort Response = 2;

    // Between servers
    public const ushort AppServerAddress = 3;
    public const ushort Chat = 4;
    public const ushort UpdateMapUser = 5;
    public const ushort UpdatePartyMember = 6;
    public const ushort UpdateParty = 7;
    public const ushort UpdateGuildMember = 8;
    public const ushort UpdateGuild = 9;
    public const ushort KickUser = 10;
    public const ushort PlayerCharacterRemoved = 11;

    /// <summary>To a client: why it will be disconnected.</summary>
    public const ushort Disconnect = 18;

    // Between servers
    public const ushort GuildMemberRequestHelp = 19;
    public const ushort UpdateUnfulfillRequest = 20;

    /// <summary>Maps end that have lost the process which could tell them to.</summary>
    public const ushort EndOrphans = 21;
}
