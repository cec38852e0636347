/*
 * Plays effects on a fixed set of sources. Each source's index is either in sfxAvailable or in
 * sfxPlayingList: PlaySfx moves one to the list, and RecycleEffects brings it back once the source
 * has fallen silent.
 */
using Engine.Sounds;

namespace QEL;

// Three at a time; one more cuts off the oldest.
public partial class AudioManager
{
    private readonly List<SoundSource> sfxSources = [];
    private readonly Queue<int> sfxAvailable = [];

    /// <summary>The oldest first.</summary>
    private readonly List<int> sfxPlayingList = [];

    /// <summary>Null if effects are off or there is no such clip.</summary>
    public SoundSource? PlaySfx(int sfxIndex, bool isLoop)
    {
        // Without sources, taking the oldest from the empty list would throw.
        if (!IsSfxOn || sfxSources.Count == 0)
            return null;
        var source = GetAvailiableSfxSource();
        source.Stop();
        if (sfxIndex < 0 || sfxIndex >= sfxClips.Length)
            return null;
        (source.Clip, source.Loops) = (sfxClips[sfxIndex], isLoop);
        source.Play();
        return source;
    }

    public SoundSource GetAvailiableSfxSource()
    {
        if (!sfxAvailable.TryDequeue(out var index))
        {
            // None free means that all are in the list, so it has a first entry.
            index = sfxPlayingList[0];
            sfxPlayingList.RemoveAt(0);
        }
        sfxPlayingList.Add(index);
        return sfxSources[index];
    }

    public void StopSfx()
    {
        foreach (var source in sfxSources)
            source.Stop();
    }

    private void RecycleEffects()
    {
        // Backwards, since RemoveAt shifts what comes after it.
        for (var i = sfxPlayingList.Count - 1; i >= 0; i--)
        {
            if (sfxSources[sfxPlayingList[i]].IsPlaying)
                continue;
            sfxAvailable.Enqueue(sfxPlayingList[i]);
            sfxPlayingList.RemoveAt(i);
        }
    }
}
