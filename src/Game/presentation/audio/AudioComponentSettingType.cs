/*
 * Picks a volume group; AudioManager.GetSettingId turns it into that setting's id.
 */
namespace Torvane;

public enum AudioComponentSettingType
{
    Master = 0,
    Bgm = 1,
    Sfx = 2,
    Ambient = 3,
    Other = 4,
}
