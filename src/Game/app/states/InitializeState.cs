/*
 * Steps of Initialize; only InitializeSystem enters InitGameData.
 */
namespace Torvane;

public enum InitializeState
{
    Start = 0,
    CheckGameVersion = 1,
    AddressableMapping = 2,
    AddressableDownloading = 3,
    InitGameData = 4,
    End = 5,
}
