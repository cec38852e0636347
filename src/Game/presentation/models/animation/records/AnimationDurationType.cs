/*
 * Chooses whether ActionAnimation.GetClipLength returns the clip's length or the record's
 * fixedDuration.
 */
namespace Torvane;

public enum AnimationDurationType
{
    ByClipLength = 0,
    ByFixedDuration = 1,
}
