/*
 * Modes of CameraAutoRotationSetting; their numbers are stored, so keep them.
 */
namespace Torvane;

public enum ECameraAutoRotationMode
{
    LockRotation = 0,
    AutoRotation = 1,
}
