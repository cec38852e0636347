/*
 * Lists the characters who ask to join the guild. Refresh requests the list, and a successful
 * answer is passed on to ShowList. AskAgain leads back to Refresh, so the base list can renew
 * itself, and the accept and decline events are handed to it as the changes to heed.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Who wants to join the guild.</summary>
public partial class UIGuildRequest : SocialList
{
    protected override AuthoredEvent[] OwnChanges => [onGuildRequestAccepted, onGuildRequestDeclined];

    public void Refresh()
    {
        GameInstance.ClientGuildHandlers?.RequestGetGuildRequests(GetGuildRequestsCallback);
        // The badges count the same requests, so they are renewed along with the list.
        CountBadge.RefreshAll<UIGuildRequestNotification>();
    }

    public void UpdateGuildRequestsUIs(List<SocialCharacterData>? guildRequests) => ShowList(guildRequests);

    protected override AuthoredEvent[] ChangesBy(UISocialCharacter row) => [row.onGuildRequestAccepted, row.onGuildRequestDeclined];

    protected override void AskAgain() => Refresh();

    public void GetGuildRequestsCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseGetGuildRequestsMessage response)
    {
        ClientGuildActions.ResponseGetGuildRequests(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success)
            UpdateGuildRequestsUIs(response.guildRequests);
    }
}
