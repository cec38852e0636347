/*
 * Modes of MinimapRotationSetting; their numbers are stored, so keep them.
 */
namespace Torvane;

public enum ECameraRotationMode
{
    LockRotation = 0,
    FollowCharacterRotation = 1,
    FollowGameplayCameraRotation = 2,
}
