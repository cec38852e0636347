/*
 * Holds sprites and their playing speed. The length is derived from both, so setting it changes
 * the speed and not the frames: 10 frames at 5 per second last 2 seconds, and a length of 4 makes
 * it 2.5 per second.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Pictures that follow each other.</summary>
public partial class AnimationClip2D : Definition
{
    public Sprite[] frames = [];
    public float framesPerSec = 5;
    public bool loop = true;
    public bool flipX;
    public bool flipY;

    /// <summary>Seconds.</summary>
    public float length { get => frames.Length / framesPerSec; set => framesPerSec = frames.Length / value; }
}
