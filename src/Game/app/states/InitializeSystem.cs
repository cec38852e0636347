/*
 * Extends Initialize with a larger set of groups and the extra step InitGameData, which fills the
 * data and texts after the download and before End.
 */
namespace Torvane;

/// <summary>The start-up of this game; it goes on to the phase that makes the game's own objects.</summary>
public partial class InitializeSystem : Initialize
{
    public InitializeSystem()
    {
        loadGroups =
        [
            "SceneInitialGame", "Data", "Attribute", "Currency", "Skill", "MapInfo", "AmmoType", "WeaponType", "ArmorType", "Panel", "Popups",
            "Item", "Weapon",
        ];
        state.AddEnterMessage(InitializeState.InitGameData, () => Begin(InitAssetsLoadGroups));
    }

    public override void ChangeStateAfterLoadAddressable() => state.Change(InitializeState.InitGameData);

    public override void EndEnter()
    {
        MainController.Instance!.GoToState(AppState.InitialGame);
        // Not awaited: loading for the next phase starts right after the change of state was asked
        // for, and goes on beside it.
        InitialGame.Prepare().Forget();
    }

    private async Task InitAssetsLoadGroups()
    {
        await DownloadRetry.Until(AppData.Fill);
        await DownloadRetry.Until(LocalizeManager.Instance.Initialized);
        state.Change(InitializeState.End);
    }
}
