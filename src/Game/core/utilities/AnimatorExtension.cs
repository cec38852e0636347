/*
 * Lets callers await a ClipPlayer: first until its clip changes or it is gone, then for the length
 * of the new clip, counted in frame times.
 */
using System.Globalization;
using Engine.Pictures;

namespace Torvane;

public static class AnimatorExtension
{
    /// <summary>Until it plays something else.</summary>
    public static async Task WaitUntilPreviousAnimationFinish(this ClipPlayer animator)
    {
        var previous = animator.Clip;
        await Wait.Until(() => !animator.Exists() || animator.Clip != previous);
    }

    /// <summary>Until what it plays next is over.</summary>
    public static async Task WaitUntilAnimationFinish(this ClipPlayer animator)
    {
        await animator.WaitUntilPreviousAnimationFinish();
        // Rounded to two decimals, so 1.238 lasts 1.24. Without a clip it is 0 and the loop ends
        // at once.
        var duration = float.Parse((animator.Clip?.Length ?? 0).ToString("F2", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
        for (var timer = 0f; timer < duration;)
        {
            timer += Time.Delta;
            await Wait.Frame;
        }
    }
}
