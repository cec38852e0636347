using QEL;
using Torvane;

namespace Brevant;

/// <summary>
/// The player's home covers the map, which goes on behind it. There is one of these for the whole run; what it shows is fetched
/// while the player is still somewhere else.
/// </summary>
public partial class HomeSystemController
{
    public readonly StateMachine<HomeSystemState> state = new(connectAll: true, logWhenChangeState: false);

    private bool isStarting;

    static HomeSystemController() => Assets.Replaced += () => Instance = null;

    public static HomeSystemController? Instance { get; set; }

    /// <summary>His home covers the map and holds the controls itself.</summary>
    public static bool IsPlayerAtHome => Instance?.state.Current is HomeSystemState.ActivatingHome or HomeSystemState.Home;

    /// <summary>On the way from the map into the house, or from one of its screens to the next.</summary>
    internal static bool IsOpening =>
        Instance is { } home && (home.isStarting || home.state.CurrentStateController is HomeScreenState { IsOpening: true });

    public event Action<int, string>? onDownloadMessage;
    public event Action<float, float>? onDownloadProgressUpdate;

    public bool IsInitialized { get; set; }

    public void Init() => ChangeState(HomeSystemState.Initialize);

    public void Start()
    {
        // Whoever is in a hurry presses twice.
        if (isStarting || IsPlayerAtHome || GameInstance.PlayingCharacterEntity is not { } player || !PanelAccess.CloseAll())
            return;
        isStarting = true;
        FoundOut.Note(FoundOut.Home);
        // From here until he is back on the map and sees it.
        InputSettingManager.Singleton?.inputActionAsset?.HoldWhile(
            () => player.Exists() && (isStarting || IsPlayerAtHome || UIManager.Instance is { IsFadeOut: true }));
        UIManager.Instance?.FadeOutAsync().Forget();
        StartProcess(player).Forget(GiveUp);
    }

    public void Exit()
    {
        onDownloadMessage = null;
        onDownloadProgressUpdate = null;
        ChangeState(HomeSystemState.Idle);
        UIManager.Instance?.FadeInAsync().Forget();
    }

    public virtual void ChangeState(HomeSystemState newState) => state.TryChange(newState, newState switch
    {
        HomeSystemState.Initialize => new HomeSystemInitialize(),
        HomeSystemState.ActivatingHome => new ActivatingHome(),
        HomeSystemState.Home => new MainHomeSystem(),
        _ => null,
    });

    public void OnDownloadMessage(int messageType, string message) => onDownloadMessage?.Invoke(messageType, message);

    public void OnDownloadProgressUpdate(float currentProgress, float totalProgress) => onDownloadProgressUpdate?.Invoke(currentProgress, totalProgress);

    /// <summary>The map has gone, and the screen with it.</summary>
    internal void OnScreenDestroyed(HomeScreen screen)
    {
        if ((state.CurrentStateController as HomeScreenState)?.Screen == screen)
            ChangeState(HomeSystemState.Idle);
    }

    private async Task StartProcess(BasePlayerCharacterEntity player)
    {
        try
        {
            await Open(player);
        }
        finally
        {
            isStarting = false;
        }
    }

    private async Task Open(BasePlayerCharacterEntity player)
    {
        // What couldn't be fetched before is tried again.
        if (!IsInitialized && state.Current != HomeSystemState.Initialize)
            Init();
        if (state.Current == HomeSystemState.Initialize)
            await WaitForDownload(player);
        if (!player.Exists())
            return;
        if (IsInitialized)
            ChangeState(GameInstance.House is { level: > 0 } ? HomeSystemState.Home : HomeSystemState.ActivatingHome);
        else
            GiveUp();
    }

    // His game may end before the download does.
    private async Task WaitForDownload(BasePlayerCharacterEntity player)
    {
        var ui = UIManager.Instance;
        var popup = ui is null ? null : await ui.ShowLoadingScene();
        if (popup is not null)
        {
            if (ui!.IsFading)
            {
                popup.Hide();
                await Wait.Until(() => !ui.IsFading);
                if (!player.Exists())
                    return;
                popup.Show(true);
            }
            ui.FadeInAsync().Forget();
            onDownloadMessage += popup.OnDownloadMessage;
            onDownloadProgressUpdate += popup.OnDownloadProgressUpdate;
        }
        await Wait.Until(() => state.Current != HomeSystemState.Initialize || !player.Exists());
        if (popup is null)
            return;
        onDownloadMessage -= popup.OnDownloadMessage;
        onDownloadProgressUpdate -= popup.OnDownloadProgressUpdate;
        if (player.Exists())
            ui!.FadeOutAsync(ui.HideLoadingScene).Forget(ui.HideLoadingScene);
    }

    internal void GiveUp()
    {
        UIManager.Instance?.AlertPopup("", LocalizeManager.Instance.GetText("TEXT_HOME_NOT_THERE"), null);
        Exit();
    }
}
