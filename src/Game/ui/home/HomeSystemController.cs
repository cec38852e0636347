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

    public event Action<int, string>? onDownloadMessage;
    public event Action<float, float>? onDownloadProgressUpdate;

    public bool IsInitialized { get; set; }

    public void Init() => ChangeState(HomeSystemState.Initialize);

    public void Start()
    {
        // Whoever is in a hurry presses twice.
        if (isStarting || state.Current is HomeSystemState.ActivatingHome or HomeSystemState.Home)
            return;
        isStarting = true;
        FoundOut.Note(FoundOut.Home);
        PanelAccess.CloseAll();
        SetControls(false);
        UIManager.Instance?.FadeOutAsync().Forget();
        StartProcess().Forget();
    }

    public void Exit()
    {
        onDownloadMessage = null;
        onDownloadProgressUpdate = null;
        ChangeState(HomeSystemState.Idle);
        if (UIManager.Instance is { } ui)
            ui.FadeInAsync(() => SetControls(true)).Forget();
        else
            SetControls(true);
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
        if ((state.CurrentStateController as HomeScreenState)?.Screen != screen)
            return;
        ChangeState(HomeSystemState.Idle);
        SetControls(true);
    }

    private static void SetControls(bool areOn)
    {
        var controls = InputSettingManager.Singleton?.inputActionAsset;
        if (areOn)
            controls?.Enable();
        else
            controls?.Disable();
    }

    private async Task StartProcess()
    {
        try
        {
            await Open();
        }
        finally
        {
            isStarting = false;
        }
    }

    private async Task Open()
    {
        // What couldn't be fetched before is tried again.
        if (!IsInitialized && state.Current != HomeSystemState.Initialize)
            Init();
        if (state.Current == HomeSystemState.Initialize)
            await WaitForDownload();
        if (IsInitialized)
            ChangeState(GameInstance.House is { level: > 0 } ? HomeSystemState.Home : HomeSystemState.ActivatingHome);
        else
            GiveUp();
    }

    private async Task WaitForDownload()
    {
        var ui = UIManager.Instance;
        var popup = ui is null ? null : await ui.ShowLoadingScene();
        if (popup is not null)
        {
            if (ui!.IsFading)
            {
                popup.Hide();
                await Wait.Until(() => !ui.IsFading);
                popup.Show(true);
            }
            ui.FadeInAsync().Forget();
            onDownloadMessage += popup.OnDownloadMessage;
            onDownloadProgressUpdate += popup.OnDownloadProgressUpdate;
        }
        await Wait.Until(() => state.Current != HomeSystemState.Initialize);
        if (popup is null)
            return;
        onDownloadMessage -= popup.OnDownloadMessage;
        onDownloadProgressUpdate -= popup.OnDownloadProgressUpdate;
        ui!.FadeOutAsync(ui.HideLoadingScene).Forget();
    }

    internal void GiveUp()
    {
        UIManager.Instance?.AlertPopup("", LocalizeManager.Instance.GetText("TEXT_HOME_NOT_THERE"), null);
        Exit();
    }
}
