/*
 * Steps of Home in the order in which it takes them.
 */
namespace Torvane;

public enum HomeState
{
    Start = 0,
    SceneDownloading = 1,
    OpenScene = 2,
    AssetsDownloading = 3,
    Idle = 4,
    End = 5,
}
