using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// The player's part in what members do for each other: a button while somebody waits for help, one to ask for things oneself,
/// and a mark when enough have helped.
/// </summary>
public partial class GuildIcon
{
    public Button? helpButton;
    public Button? openRequestItemPopupButton;
    public GameObject? notifyHelpFulfilledImage;

    private static bool CanAskForMore =>
        GameInstance.PlayingCharacterEntity is { } player
        && !player.IsFulfilledAllRequestItem(GameInstance.JoinedGuild?.Tier ?? RequestItemForcePopup.TierWithoutGuild);

    public void Init()
    {
        Dispose();
        ClientGuildActions.onNotifyGuildMemberRequestHelp += OnNotifyGuildMemberRequestHelp;
        ClientGuildActions.OnUpdateUnfulfillRequestHelp += OnUpdateUnfulfillRequestHelp;
        helpButton?.onClick.Add(OnHelpGuildMember);
        helpButton?.GameObject.SetActive(GameInstance.PlayingCharacterEntity is { HasGuildWaiting: true });
        openRequestItemPopupButton?.onClick.Add(OnOpenRequestItemPopup);
        openRequestItemPopupButton?.GameObject.SetActive(CanAskForMore);
        notifyHelpFulfilledImage?.SetActive(false);
        OnUpdateUnfulfillRequestHelp(GameInstance.PlayingCharacterEntity?.GetPendingGuildHelpRequest() ?? []);
    }

    public void Dispose()
    {
        helpButton?.onClick.RemoveAll();
        openRequestItemPopupButton?.onClick.RemoveAll();
        ClientGuildActions.onNotifyGuildMemberRequestHelp -= OnNotifyGuildMemberRequestHelp;
        ClientGuildActions.OnUpdateUnfulfillRequestHelp -= OnUpdateUnfulfillRequestHelp;
    }

    public void OnNotifyGuildMemberRequestHelp() => helpButton?.GameObject.SetActive(true);

    public void OnHelpGuildMember()
    {
        helpButton?.GameObject.SetActive(false);
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        player.HasGuildWaiting = false;
        player.CallServerHelpGuildMember();
    }

    public void OnOpenRequestItemPopup()
    {
        openRequestItemPopupButton?.GameObject.SetActive(false);
        OpenRequestItemPopupProcess().Forget();
        notifyHelpFulfilledImage?.SetActive(false);
    }

    public async Task OpenRequestItemPopupProcess()
    {
        if (UIManager.Instance is { } ui && await ui.CreateDialog<RequestItemForcePopup>() is { } popup)
            popup.onComplete = () =>
            {
                if (CanAskForMore && openRequestItemPopupButton.Exists())
                    openRequestItemPopupButton.GameObject.SetActive(true);
            };
    }

    public void OnUpdateUnfulfillRequestHelp(GuildRequestHelpData[] helpDatas)
    {
        var enough = GameInstance.Singleton.SocialSystemSetting.RequestItemHelpCountToSuccess;
        if (Array.Exists(helpDatas, request => request.PlayerHelpList.Count >= enough))
            notifyHelpFulfilledImage?.SetActive(true);
    }
}
