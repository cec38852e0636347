/*
 * Runs the first phase: it checks the version, maps the addressable content and downloads the
 * groups needed at once. OnEnter loads the scene, StartProcess waits for its panel, and the steps
 * then follow one another, with the mapping both started by an enter handler and watched by a
 * process. A subclass changes the outcome through loadGroups, ChangeStateAfterLoadAddressable and
 * EndEnter; without one the phase ends at Home.
 */
using Brevant;
using Engine.Storage;

namespace Torvane;

/// <summary>The first phase: is the program new enough, what has changed in the content, what must be fetched.</summary>
public partial class Initialize : BaseAppStateController
{
    /// <summary>
    /// The value 1 asks for a clean mapping. It is deleted only after a mapping has succeeded, so a
    /// failed try keeps the request for the next one.
    /// </summary>
    private const string CleanCacheKey = "CLEANCACHE";

    protected string[] maping =
    [
        "Data", "RawMapAssets", "Attribute", "Skill", "Currency", "MapInfo", "AmmoType", "WeaponType", "ArmorType", "Panel", "Popups",
        "PlayerCharacter", "PlayerCharacterEntity", "SceneInitialGame", "SceneHome", "SceneMap00", "SceneMap01", "Item", "Weapon", "Gacha",
        "Map00", "Map01", "Video", "CommonMapObject", "HomeSystem",
    ];

    /// <summary>
    /// Read only when the download starts, so what a subclass assigns in its constructor counts.
    /// </summary>
    protected string[] loadGroups = ["SceneHome"];
    protected StateManager<InitializeState> state = new(true);
    protected InitializePanel? panel;

    public MainController? main => MainController.Instance;

    public Initialize()
    {
        state.AddProcess(InitializeState.Start, StartProcess);
        state.AddEnterMessage(InitializeState.CheckGameVersion, () => Begin(CheckGameVersion));
        state.AddEnterMessage(InitializeState.AddressableMapping, () => Begin(MapAddressables));
        state.AddProcess(InitializeState.AddressableMapping, CheckAddressableMapping);
        state.AddEnterMessage(InitializeState.AddressableDownloading, AddressableDownloading);
        // The delegate calls the override if there is one, although this constructor runs before
        // the subclass's own.
        state.AddEnterMessage(InitializeState.End, EndEnter);
    }

    /// <summary>What the preload groups are called.</summary>
    internal static IReadOnlyList<string> Groups { get; } = new Initialize().maping;

    public override void OnEnter() => MainController.Instance!.StartLoadScene(SceneName.Initialize, null);

    public override void Update() => state.Process();

    public override void OnLeave()
    {
        if (panel.Exists())
            panel.Close();
        MainController.Instance?.UnloadScene(SceneName.Initialize);
        base.OnLeave();
    }

    public virtual void ChangeStateAfterLoadAddressable() => state.Change(InitializeState.End);

    public virtual void EndEnter() => MainController.Instance!.GoToState(AppState.Home);

    /// <summary>
    /// Tried again in each frame until the panel exists; the later steps use it without a test.
    /// </summary>
    private void StartProcess()
    {
        panel = InitializePanel.Instance;
        if (panel.Exists())
            state.Change(InitializeState.CheckGameVersion);
    }

    private async Task CheckGameVersion()
    {
        await LocalizeManager.Instance.Initialized(); // problems are told in the player's language
        // If the check says no, the state doesn't change and the phase goes no further.
        if (await VersionChecker.CheckVersionAsync())
            state.Change(InitializeState.AddressableMapping);
    }

    private async Task MapAddressables()
    {
        // Returning is enough: CheckAddressableMapping sees the same flag and moves the state on,
        // as it does after the loop below.
        if (AddressableDownloader.IsAddressableMapped)
            return;
        // Both settings have to be in place before the first mapping call.
        AddressableHelper.useDefaultKeyPath = false;
        AddressableHelper.PreloadGroups = maping;
        while (true)
        {
            await AddressableDownloader.MappingAddressables(Preferences.Has(CleanCacheKey) && Preferences.GetInt(CleanCacheKey) == 1);
            if (AddressableDownloader.IsAddressableMapped)
                break;
            // After a failed try the screen is faded in, then DownloadRetry decides when the next
            // round begins.
            FadeIn();
            await DownloadRetry.Wait(() => false);
        }
        Preferences.Delete(CleanCacheKey);
    }

    private void CheckAddressableMapping()
    {
        if (AddressableDownloader.IsAddressableMapped)
            state.Change(InitializeState.AddressableDownloading);
    }

    private void AddressableDownloading()
    {
        FadeIn();
        Begin(() => Fetch(panel!.OnDownloadMessage, panel!.OnProgressUpdate, loadGroups, true, ChangeStateAfterLoadAddressable));
    }
}
