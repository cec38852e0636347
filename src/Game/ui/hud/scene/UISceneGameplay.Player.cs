/*
 * Ties the screen to the character being played and offers the ways out of death and of the game.
 * OnControllerSetup hooks the character's events to handlers in this class, and
 * OnControllerDesetup must unhook the same ones. Death and respawn are passed on through
 * onCharacterDead and onCharacterRespawn, which a screen can fill with its own reactions. The menu
 * for another player comes from the screen's own panel or, without one, from a popup made on
 * demand.
 */
using Brevant;

namespace Torvane;

// What happens to the character, and the ways out.
public partial class UISceneGameplay
{
    /// <summary>Shown while the character is on its way to another place.</summary>
    public UIBase? uiIsWarping;

    public UIPlayerActivateMenu? uiPlayerActivateMenu;
    public UIQuestNotificationManager? uiQuestNotificationManager;
    public AuthoredEvent onCharacterDead = new();
    public AuthoredEvent onCharacterRespawn = new();

    public override void SetActivePlayerCharacter(BasePlayerCharacterEntity playerCharacter)
    {
        // A screen's own menu goes first. Otherwise the popup opens in the background, and this
        // method returns without waiting for it.
        if (!uiPlayerActivateMenu.Exists())
        {
            OpenPlayerMenu(playerCharacter).Forget();
            return;
        }
        uiPlayerActivateMenu.ShowData(playerCharacter);
    }

    public override void OnControllerSetup(BasePlayerCharacterEntity playerCharacter)
    {
        // Unhooking first makes a second setup for the same character harmless: each handler is
        // hooked once, not twice, and a death isn't announced twice. Removing a handler that isn't
        // there does nothing.
        OnControllerDesetup(playerCharacter);
        playerCharacter.NpcAction.onShowNpcDialog += OnShowNpcDialog;
        playerCharacter.NpcAction.onShowQuestRewardItemSelection += ShowQuestRewardItemSelection;
        playerCharacter.NpcAction.onShowNpcRefineItem += OnShowNpcRefineItem;
        playerCharacter.NpcAction.onShowNpcDismantleItem += OnShowNpcDismantleItem;
        playerCharacter.NpcAction.onShowNpcRepairItem += OnShowNpcRepairItem;
        playerCharacter.onIsWarpingChange += OnIsWarpingChange;
        playerCharacter.onDead.Add(OnCharacterDead);
        playerCharacter.onRespawn.Add(OnCharacterRespawn);
        uiQuestNotificationManager?.Setup();
    }

    public override void OnControllerDesetup(BasePlayerCharacterEntity playerCharacter)
    {
        // Each line here answers one in OnControllerSetup. A handler added there and not here
        // would go on being called after the controller has let the character go.
        playerCharacter.NpcAction.onShowNpcDialog -= OnShowNpcDialog;
        playerCharacter.NpcAction.onShowQuestRewardItemSelection -= ShowQuestRewardItemSelection;
        playerCharacter.NpcAction.onShowNpcRefineItem -= OnShowNpcRefineItem;
        playerCharacter.NpcAction.onShowNpcDismantleItem -= OnShowNpcDismantleItem;
        playerCharacter.NpcAction.onShowNpcRepairItem -= OnShowNpcRepairItem;
        playerCharacter.onIsWarpingChange -= OnIsWarpingChange;
        playerCharacter.onDead.Remove(OnCharacterDead);
        playerCharacter.onRespawn.Remove(OnCharacterRespawn);
        uiQuestNotificationManager?.Desetup();
    }

    /// <summary>For a button.</summary>
    public void OnClickRespawn() =>
        GameInstance.ClientCharacterHandlers?.RequestRespawn(new RequestRespawnMessage(), ClientCharacterActions.ResponseRespawn);

    /// <summary>For a button: back to the start menu.</summary>
    public void OnClickExit()
    {
        // With a UIManager the screen fades out on the way; without one, play stops at once.
        if (UIManager.Instance is { } ui)
            ui.FadeOutAsync(StopPlaying).Forget(StopPlaying);
        else
            StopPlaying();
    }

    private static async Task OpenPlayerMenu(BasePlayerCharacterEntity playerCharacter)
    {
        // The popup is made only if there is none yet.
        if (PlayerActivateMenuPopup.Instance is null && UIManager.Instance is { } ui)
            await ui.CreateDialog<PlayerActivateMenuPopup>();
        // Instance is read anew after the wait, since the popup may exist only now, or still not.
        PlayerActivateMenuPopup.Instance?.ShowFor(playerCharacter);
    }

    private static void StopPlaying() => BaseGameNetworkManager.Singleton?.StopHost();

    private void OnIsWarpingChange(bool isWarping) => uiIsWarping?.SetVisible(isWarping);

    // Events of their own say what becomes of the dead.
    private void OnCharacterDead()
    {
        // On an event map the dead get no onCharacterDead, though onCharacterRespawn comes on
        // every map. A missing map info counts as an ordinary map.
        if (BaseGameNetworkManager.CurrentMapInfo is not EventMapInfo)
            onCharacterDead.Invoke();
    }

    private void OnCharacterRespawn() => onCharacterRespawn.Invoke();
}
