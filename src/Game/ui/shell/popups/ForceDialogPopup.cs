/*
 * Sets up the guild window as soon as there is a guild: Begin runs on awake and again at each
 * guild update, but does its work only the first time it finds a joined guild. From then on
 * ClientGuildActions refreshes the help count, and the badge button opens a dialog that is closed
 * together with this one. The events outlive the window, so OnDestroyed takes its handlers off
 * again.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The guild. Most of what it shows is in its document; here is what members do for each other, and the guild's badge.</summary>
public partial class ForceDialogPopup : BaseDialog
{
    private const string helpCountFormat = "{0}/{1}";

    public Button? guildBadgeButton;
    public TextWrapper? helpCountText;
    public Button? helpButton;
    public Button? openRequestItemPopupButton;
    public GameObject? notifyHelpFulfilledImage;

    private GuildIcon? help;
    private GuildBadgeDetailPopup? guildBadgePopup;

    public override void OnAwake()
    {
        base.OnAwake();
        ClientGuildActions.onNotifyGuildUpdated += OnGuildUpdated;
        Begin();
    }

    public override void OnClose()
    {
        if (guildBadgePopup.Exists())
            guildBadgePopup.Close();
        base.OnClose();
    }

    protected override void OnDestroyed()
    {
        help?.Dispose();
        ClientGuildActions.onNotifyGuildUpdated -= OnGuildUpdated;
        // Harmless if Begin never found a guild: taking off a handler that was never added does
        // nothing.
        ClientGuildActions.OnUpdateItemDailyRequest -= ShowHelpCount;
    }

    // It may have been founded or joined while this is open.
    private void OnGuildUpdated(UpdateGuildMessage.UpdateType updateType, GuildData? guild) => Begin();

    private void Begin()
    {
        // A filled help also marks the setup as done. Without this check each update would add one
        // more click handler and subscription.
        if (help is not null || GameInstance.JoinedGuild is null)
            return;
        help = new GuildIcon
        {
            helpButton = helpButton,
            openRequestItemPopupButton = openRequestItemPopupButton,
            notifyHelpFulfilledImage = notifyHelpFulfilledImage,
        };
        help.Init();
        guildBadgeButton?.onClick.Add(() => OpenBadge().Forget());
        ClientGuildActions.OnUpdateItemDailyRequest += ShowHelpCount;
        ShowHelpCount();
    }

    private void ShowHelpCount() => helpCountText?.text = TextFormat.Format(
        helpCountFormat, GameInstance.PlayingCharacterEntity?.ReceivedHelpRewardCount ?? 0, GameInstance.JoinedGuild?.GetMaxHelpRewardPerDay() ?? 0);

    private async Task OpenBadge()
    {
        // Busy until the badge dialog calls onComplete. A dialog kept from before still has the
        // handler it was given below, and if none could be made the button is freed at once.
        guildBadgeButton!.IsBusy = true;
        if (guildBadgePopup.Exists())
        {
            guildBadgePopup.Show(true);
            return;
        }
        guildBadgePopup = UIManager.Instance is { } ui ? await ui.CreateDialog<GuildBadgeDetailPopup>() : null;
        if (guildBadgePopup is null)
            guildBadgeButton.IsBusy = false;
        else
            guildBadgePopup.onComplete = () => guildBadgeButton.IsBusy = false;
    }
}
