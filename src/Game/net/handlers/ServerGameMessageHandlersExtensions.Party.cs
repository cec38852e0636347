namespace Torvane;

public static partial class ServerGameMessageHandlersExtensions
{
    public static void SendSetPartyData(this IServerGameMessageHandlers handlers, long connectionId, PartyData? party)
    {
        if (party is not null)
            handlers.SendSetPartyData(connectionId, party.id, party.shareExp, party.shareItem, party.leaderId);
    }

    public static void SendSetFullPartyData(this IServerGameMessageHandlers handlers, long connectionId, PartyData? party)
    {
        handlers.SendSetPartyData(connectionId, party);
        handlers.SendAddPartyMembersToOne(connectionId, party);
    }

    public static void SendAddPartyMembersToOne(this IServerGameMessageHandlers handlers, long connectionId, PartyData? party)
    {
        foreach (var member in party?.GetMembers() ?? [])
            handlers.SendAddPartyMember(connectionId, party!.id, member);
    }

    public static void SendUpdatePartyMembersToOne(this IServerGameMessageHandlers handlers, long connectionId, PartyData? party)
    {
        foreach (var member in party?.GetMembers() ?? [])
            handlers.SendUpdatePartyMember(connectionId, party!.id, member);
    }

    public static void SendSetPartyLeaderToMembers(this IServerGameMessageHandlers handlers, PartyData? party) =>
        ToMembers(party, connectionId => handlers.SendSetPartyLeader(connectionId, party!.id, party.leaderId));

    public static void SendSetPartySettingToMembers(this IServerGameMessageHandlers handlers, PartyData? party) =>
        ToMembers(party, connectionId => handlers.SendSetPartySetting(connectionId, party!.id, party.shareExp, party.shareItem));

    public static void SendAddPartyMemberToMembers(this IServerGameMessageHandlers handlers, PartyData? party, SocialCharacterData newMember) =>
        ToMembers(party, connectionId => handlers.SendAddPartyMember(connectionId, party!.id, newMember), newMember.id);

    public static void SendRemovePartyMemberToMembers(this IServerGameMessageHandlers handlers, PartyData? party, string characterId) =>
        ToMembers(party, connectionId => handlers.SendRemovePartyMember(connectionId, party!.id, characterId), characterId);
}
