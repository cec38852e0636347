/*
 * Builds and sends the messages that keep a list of members up to date on the other side. Single
 * changes go out as an UpdateSocialMemberMessage, whose type says whether to add, update, remove
 * or clear and whose socialId says which group is meant; a whole list goes out as an
 * UpdateSocialMembersMessage. As in the guild and party parts of the class, a Make method fills
 * the message and the server and client versions of Send pass it to SendSocial.
 */
using Engine.Net;

namespace Torvane;

public static partial class SocialMessageExtensions
{
    /// <summary>
    /// The id goes into socialId, not into a field named id as in guild and party messages; the
    /// character brings an id of his own.
    /// </summary>
    public static UpdateSocialMemberMessage MakeAddSocialMember(int id, SocialCharacterData character) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Add, socialId = id, character = character };

    public static void SendAddSocialMember(this NetworkServer server, long connectionId, ushort msgType, int id, SocialCharacterData character) =>
        server.SendSocial(connectionId, msgType, MakeAddSocialMember(id, character));

    public static void SendAddSocialMember(this NetworkClient client, ushort msgType, int id, SocialCharacterData character) =>
        client.SendSocial(msgType, MakeAddSocialMember(id, character));

    /// <summary>
    /// Has the same content as adding and differs only in type. The character's data is passed on
    /// whole, so fill in all of it and not just what has changed.
    /// </summary>
    public static UpdateSocialMemberMessage MakeUpdateSocialMember(int id, SocialCharacterData member) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Update, socialId = id, character = member };

    public static void SendUpdateSocialMember(this NetworkServer server, long connectionId, ushort msgType, int id, SocialCharacterData member) =>
        server.SendSocial(connectionId, msgType, MakeUpdateSocialMember(id, member));

    public static void SendUpdateSocialMember(this NetworkClient client, ushort msgType, int id, SocialCharacterData member) =>
        client.SendSocial(msgType, MakeUpdateSocialMember(id, member));

    /// <summary>
    /// Wraps the bare id in fresh character data, because the message has no field for an id alone.
    /// Nothing else in it is filled in, so a receiver may go only by the id.
    /// </summary>
    public static UpdateSocialMemberMessage MakeRemoveSocialMember(int id, string characterId) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Remove, socialId = id, character = new SocialCharacterData { id = characterId } };

    public static void SendRemoveSocialMember(this NetworkServer server, long connectionId, ushort msgType, int id, string characterId) =>
        server.SendSocial(connectionId, msgType, MakeRemoveSocialMember(id, characterId));

    public static void SendRemoveSocialMember(this NetworkClient client, ushort msgType, int id, string characterId) =>
        client.SendSocial(msgType, MakeRemoveSocialMember(id, characterId));

    /// <summary>
    /// Concerns the whole group, so no character is set; code reading this type mustn't expect one.
    /// </summary>
    public static UpdateSocialMemberMessage MakeClearSocialMember(int id) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Clear, socialId = id };

    public static void SendClearSocialMember(this NetworkServer server, long connectionId, ushort msgType, int id) =>
        server.SendSocial(connectionId, msgType, MakeClearSocialMember(id));

    public static void SendClearSocialMember(this NetworkClient client, ushort msgType, int id) =>
        client.SendSocial(msgType, MakeClearSocialMember(id));

    /// <summary>
    /// Holds the caller's list itself, not a copy, so changes made to it before the message is
    /// written can still get in. Neither a group id nor a type goes along: the receiver has to know
    /// from msgType whose members these are.
    /// </summary>
    public static UpdateSocialMembersMessage MakeSocialMembers(List<SocialCharacterData> members) => new() { members = members };

    public static void SendSocialMembers(this NetworkServer server, long connectionId, ushort msgType, List<SocialCharacterData> members) =>
        server.SendSocial(connectionId, msgType, MakeSocialMembers(members));

    public static void SendSocialMembers(this NetworkClient client, ushort msgType, List<SocialCharacterData> members) =>
        client.SendSocial(msgType, MakeSocialMembers(members));
}
