/*
 * Builds and sends the messages that tell the other side what has changed in a party. Each Make
 * method fills an UpdatePartyMessage with a type and the fields that belong to it, and the two
 * Send methods pass it to SendSocial, from a server to one connection or from a client. Joining
 * and leaving aren't among them: members travel in the social member messages of the same class.
 */
using Engine.Net;

namespace Torvane;

public static partial class SocialMessageExtensions
{
    /// <summary>
    /// Brings both sharing flags along, so a new party needs no MakePartySetting message after it.
    /// </summary>
    public static UpdatePartyMessage MakeCreateParty(int id, bool shareExp, bool shareItem, string characterId) =>
        new() { type = UpdatePartyMessage.UpdateType.Create, id = id, shareExp = shareExp, shareItem = shareItem, characterId = characterId };

    public static void SendCreateParty(
        this NetworkServer server, long connectionId, ushort msgType, int id, bool shareExp, bool shareItem, string characterId) =>
        server.SendSocial(connectionId, msgType, MakeCreateParty(id, shareExp, shareItem, characterId));

    public static void SendCreateParty(this NetworkClient client, ushort msgType, int id, bool shareExp, bool shareItem, string characterId) =>
        client.SendSocial(msgType, MakeCreateParty(id, shareExp, shareItem, characterId));

    /// <summary>
    /// Names only the new leader; whoever led before has to be known to the receiver.
    /// </summary>
    public static UpdatePartyMessage MakeChangePartyLeader(int id, string characterId) =>
        new() { type = UpdatePartyMessage.UpdateType.ChangeLeader, id = id, characterId = characterId };

    public static void SendChangePartyLeader(this NetworkServer server, long connectionId, ushort msgType, int id, string characterId) =>
        server.SendSocial(connectionId, msgType, MakeChangePartyLeader(id, characterId));

    public static void SendChangePartyLeader(this NetworkClient client, ushort msgType, int id, string characterId) =>
        client.SendSocial(msgType, MakeChangePartyLeader(id, characterId));

    /// <summary>
    /// Both flags are sent each time. To switch one, pass the other as it stands, or it is changed
    /// too.
    /// </summary>
    public static UpdatePartyMessage MakePartySetting(int id, bool shareExp, bool shareItem) =>
        new() { type = UpdatePartyMessage.UpdateType.Setting, id = id, shareExp = shareExp, shareItem = shareItem };

    public static void SendPartySetting(this NetworkServer server, long connectionId, ushort msgType, int id, bool shareExp, bool shareItem) =>
        server.SendSocial(connectionId, msgType, MakePartySetting(id, shareExp, shareItem));

    public static void SendPartySetting(this NetworkClient client, ushort msgType, int id, bool shareExp, bool shareItem) =>
        client.SendSocial(msgType, MakePartySetting(id, shareExp, shareItem));

    /// <summary>
    /// Ends the party as a whole and so names no character; for a single member leaving there is
    /// MakeRemoveSocialMember.
    /// </summary>
    public static UpdatePartyMessage MakePartyTerminate(int id) =>
        new() { type = UpdatePartyMessage.UpdateType.Terminate, id = id };

    public static void SendPartyTerminate(this NetworkServer server, long connectionId, ushort msgType, int id) =>
        server.SendSocial(connectionId, msgType, MakePartyTerminate(id));

    public static void SendPartyTerminate(this NetworkClient client, ushort msgType, int id) =>
        client.SendSocial(msgType, MakePartyTerminate(id));
}
