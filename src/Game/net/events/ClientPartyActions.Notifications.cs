/*
 * Hands party news on to static events without showing any text. Nothing is stored, so news that
 * comes while nobody listens is lost to later listeners.
 */
namespace Torvane;

public static partial class ClientPartyActions
{
    public static event Action<PartyInvitationData>? onNotifyPartyInvitation;
    /// <summary>
    /// The party may be null, so handlers have to check it before reading from it, whatever the
    /// update type.
    /// </summary>
    public static event Action<UpdatePartyMessage.UpdateType, PartyData?>? onNotifyPartyUpdated;
    public static event Action<UpdateSocialMemberMessage.UpdateType, int, SocialCharacterData>? onNotifyPartyMemberUpdated;

    public static void NotifyPartyInvitation(PartyInvitationData invitation) => onNotifyPartyInvitation?.Invoke(invitation);

    public static void NotifyPartyUpdated(UpdatePartyMessage.UpdateType updateType, PartyData? party) =>
        onNotifyPartyUpdated?.Invoke(updateType, party);

    public static void NotifyPartyMemberUpdated(UpdateSocialMemberMessage.UpdateType updateType, int socialId, SocialCharacterData character) =>
        onNotifyPartyMemberUpdated?.Invoke(updateType, socialId, character);
}
