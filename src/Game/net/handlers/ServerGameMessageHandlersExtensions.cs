namespace Torvane;

// The same message for a whole group.
public static partial class ServerGameMessageHandlersExtensions
{
    public static void SendUpdatePartyMembersToOne(this IServerGameMessageHandlers handlers, long connectionId, PartyData? party)
    {
        foreach (var member in party?.GetMembers() ?? [])
            handlers.SendUpdatePartyMember(connectionId, party!.id, member);
    }

    public static void SendUpdateGuildMembersToOne(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        foreach (var member in guild?.GetMembers() ?? [])
            handlers.SendUpdateGuildMember(connectionId, guild!.id, member);
    }
}
