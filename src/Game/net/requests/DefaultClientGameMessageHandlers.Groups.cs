/*
 * Keeps GameInstance.JoinedParty and GameInstance.JoinedGuild in step with what the server sends,
 * then tells listeners through ClientPartyActions and ClientGuildActions. Handlers with a payload
 * read it first and drop the message if the reader is broken, before anything is changed or
 * announced. A Create message replaces the stored group; other types go to the private Update
 * methods, and only if the ids match. State is changed before the notice, so listeners see the new
 * group, or null once it has been terminated.
 */
using Engine.Net;

namespace Torvane;

// The client's own copy of its party and its guild.
public partial class DefaultClientGameMessageHandlers
{
    /// <summary>
    /// Create is the one type that needs no party beforehand. With party 7 joined, a ChangeLeader
    /// for party 9 leaves party 7 as it was.
    /// </summary>
    public void HandleUpdateParty(MessageContext context)
    {
        var message = context.Reader.ReadRecord<UpdatePartyMessage>();
        if (context.Reader.IsBroken)
            return;
        // The message's characterId becomes the first leader given to the new PartyData.
        if (message.type == UpdatePartyMessage.UpdateType.Create)
            GameInstance.JoinedParty = new PartyData(message.id, message.shareExp, message.shareItem, message.characterId);
        else if (GameInstance.JoinedParty is { } party && party.id == message.id)
            Update(party, message);
        // JoinedParty is read again here, not taken from the pattern variable, because Update may
        // have set it to null. The notice goes out even when the ids didn't match.
        ClientPartyActions.NotifyPartyUpdated(message.type, GameInstance.JoinedParty);
    }

    /// <summary>
    /// Works as HandleUpdateParty does, for the guild.
    /// </summary>
    public void HandleUpdateGuild(MessageContext context)
    {
        var message = context.Reader.ReadRecord<UpdateGuildMessage>();
        if (context.Reader.IsBroken)
            return;
        // The member roles don't come with the message but from the client's own
        // SocialSystemSetting, so GameInstance.Singleton must be set by now.
        if (message.type == UpdateGuildMessage.UpdateType.Create)
            GameInstance.JoinedGuild =
                new GuildData(message.id, message.guildName, message.characterId, GameInstance.Singleton.SocialSystemSetting.GuildMemberRoles);
        else if (GameInstance.JoinedGuild is { } guild && guild.id == message.id)
            Update(guild, message);
        ClientGuildActions.NotifyGuildUpdated(message.type, GameInstance.JoinedGuild);
    }

    /// <summary>
    /// Changes one member of the party and gives two notices: first about the member, then about
    /// the party as a whole.
    /// </summary>
    public void HandleUpdatePartyMember(MessageContext context)
    {
        var message = context.Reader.ReadRecord<UpdateSocialMemberMessage>();
        if (context.Reader.IsBroken)
            return;
        // Without a party the member update is skipped, yet both notices below still go out, the
        // second with null.
        GameInstance.JoinedParty?.UpdateSocialGroupMember(message);
        ClientPartyActions.NotifyPartyMemberUpdated(message.type, message.socialId, message.character);
        // Member is used as the type so that listeners who follow the whole party hear of it too.
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Member, GameInstance.JoinedParty);
    }

    public void HandleUpdateGuildMember(MessageContext context)
    {
        var message = context.Reader.ReadRecord<UpdateSocialMemberMessage>();
        if (context.Reader.IsBroken)
            return;
        // As with the party, the guild is updated first so that listeners of both notices find the
        // member's new state.
        GameInstance.JoinedGuild?.UpdateSocialGroupMember(message);
        ClientGuildActions.NotifyGuildMemberUpdated(message.type, message.socialId, message.character);
        ClientGuildActions.NotifyGuildUpdated(UpdateGuildMessage.UpdateType.Member, GameInstance.JoinedGuild);
    }

    /// <summary>
    /// The message's arrival is the whole news: nothing is read from the context.
    /// </summary>
    public void HandleGuildMemberRequestHelp(MessageContext context) => ClientGuildActions.NotifyGuildMemberRequestHelp();

    /// <summary>
    /// Passes the remaining help requests to the character and then to the listeners.
    /// </summary>
    public void HandleHelpRequestItemFulfilled(MessageContext context)
    {
        var requests = context.Reader.ReadRecord<GuildRequestHelpDatas>();
        if (context.Reader.IsBroken)
            return;
        // The character gets the list before the event is raised, so a listener that looks at the
        // character finds it up to date. With no playing character, the listeners are still told.
        GameInstance.PlayingCharacterEntity?.SetRequestHelpData(requests.datas);
        ClientGuildActions.OnUpdateUnfulfillRequestHelp?.Invoke(requests.datas);
    }

    /// <summary>
    /// An invitation is announced but not stored; JoinedParty stays as it is until a Create message
    /// comes.
    /// </summary>
    public void HandleNotifyPartyInvitation(MessageContext context)
    {
        var invitation = context.Reader.ReadRecord<PartyInvitationData>();
        if (!context.Reader.IsBroken)
            ClientPartyActions.NotifyPartyInvitation(invitation);
    }

    public void HandleNotifyGuildInvitation(MessageContext context)
    {
        var invitation = context.Reader.ReadRecord<GuildInvitationData>();
        if (!context.Reader.IsBroken)
            ClientGuildActions.NotifyGuildInvitation(invitation);
    }

    /// <summary>
    /// Expects that the caller has compared the ids and dealt with Create.
    /// </summary>
    private static void Update(PartyData party, UpdatePartyMessage message)
    {
        // Types with no case here, Member among them, leave the party unchanged.
        switch (message.type)
        {
            case UpdatePartyMessage.UpdateType.ChangeLeader:
                party.SetLeader(message.characterId);
                break;
            case UpdatePartyMessage.UpdateType.Setting:
                party.Setting(message.shareExp, message.shareItem);
                break;
            case UpdatePartyMessage.UpdateType.Terminate:
                // Clears the shared reference, not the local one; the caller then notifies with
                // null.
                GameInstance.JoinedParty = null;
                break;
        }
    }

    /// <summary>
    /// Copies from the message just the fields that belong to its type. The others may not be
    /// filled, so a new type needs its own case here to have an effect.
    /// </summary>
    private static void Update(GuildData guild, UpdateGuildMessage message)
    {
        switch (message.type)
        {
            case UpdateGuildMessage.UpdateType.ChangeLeader:
                guild.SetLeader(message.characterId);
                break;
            case UpdateGuildMessage.UpdateType.SetGuildMessage:
                guild.guildMessage = message.guildMessage;
                break;
            case UpdateGuildMessage.UpdateType.SetGuildMessage2:
                // Both guild messages travel in the same guildMessage field; the type decides
                // which of the two is replaced.
                guild.guildMessage2 = message.guildMessage;
                break;
            case UpdateGuildMessage.UpdateType.SetGuildRole:
                // Redefines the role itself, whereas SetGuildMemberRole moves one member to
                // another role.
                guild.SetRole(message.guildRole, message.guildRoleData);
                break;
            case UpdateGuildMessage.UpdateType.SetGuildMemberRole:
                guild.SetMemberRole(message.characterId, message.guildRole);
                break;
            case UpdateGuildMessage.UpdateType.SetSkillLevel:
                // The level is stored before the caches are remade, since remaking them first
                // would work from the old level.
                guild.SetSkillLevel(message.dataId, message.level);
                GameInstance.PlayingCharacterEntity?.ForceMakeCaches();
                break;
            case UpdateGuildMessage.UpdateType.LevelExpSkillPoint:
                (guild.level, guild.exp, guild.skillPoint) = (message.level, message.exp, message.skillPoint);
                break;
            case UpdateGuildMessage.UpdateType.SetGold:
                guild.gold = message.gold;
                break;
            case UpdateGuildMessage.UpdateType.SetScore:
                guild.score = message.score;
                break;
            case UpdateGuildMessage.UpdateType.SetOptions:
                guild.options = message.options;
                break;
            case UpdateGuildMessage.UpdateType.SetAutoAcceptRequests:
                guild.autoAcceptRequests = message.autoAcceptRequests;
                break;
            case UpdateGuildMessage.UpdateType.SetRank:
                guild.rank = message.rank;
                break;
            case UpdateGuildMessage.UpdateType.Terminate:
                // The guild must be gone before the caches are remade, or they would be built with
                // it still joined.
                GameInstance.JoinedGuild = null;
                GameInstance.PlayingCharacterEntity?.ForceMakeCaches();
                break;
        }
    }
}
