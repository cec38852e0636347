/*
 * Draws one clip at random from its array, or null if empty.
 */
using Engine.Sounds;

namespace Torvane;

public partial class DeathSoundData
{
    public Sound[] randomAudioClips = [];

    public Sound? GetRandomedAudioClip() => randomAudioClips.Length == 0 ? null : randomAudioClips[SharedRandom.Range(0, randomAudioClips.Length)];
}
