/*
 * False too while there is no main controller or current phase.
 */
namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    private static bool IsSceneShown() => MainController.Instance?.CurrentStateController is { IsSceneLoaded: true };
}
