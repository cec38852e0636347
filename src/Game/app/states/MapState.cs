/*
 * Steps of a map in their usual order; End can cut in.
 */
namespace Torvane;

public enum MapState
{
    Start = 0,
    AssetsDownloading = 1,
    PreAssets = 2,
    SceneDownloading = 3,
    OpenScene = 4,
    PostAssets = 5,
    Idle = 6,
    End = 7,
}
