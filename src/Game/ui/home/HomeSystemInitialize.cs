/*
 * Downloads the asset group on entering the state. Both the download's callback and the one given
 * to Forget lead to End, which records whether the group is present and changes the controller to
 * Idle.
 */
using QEL;
using Torvane;

namespace Brevant;

public partial class HomeSystemInitialize : BaseStateController
{
    private const string Group = "HomeSystem";

    public override void OnEnter()
    {
        base.OnEnter();
        if (HomeSystemController.Instance is not { } home)
            return;
        AddressableDownloader.DownloadAddressables(home.OnDownloadMessage, home.OnDownloadProgressUpdate, [Group], false, () => End(home))
            .Forget(() => End(home));
    }

    private static void End(HomeSystemController home)
    {
        home.IsInitialized = !Assets.IsMissing(Group);
        home.ChangeState(HomeSystemState.Idle);
    }
}
