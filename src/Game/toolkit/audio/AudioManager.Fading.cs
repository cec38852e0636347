/*
 * Fades a source's volume frame by frame, with at most one routine for each source. The first fade
 * puts the full volume into fullVolumes, and only Restore takes it out. Fade stops a running fade
 * without restoring, so the next one still finds the full value there.
 */
using Engine.Sounds;

namespace QEL;

// A fade gives way to the next one, and neither takes a half-faded volume for the full one.
public partial class AudioManager
{
    private readonly Dictionary<SoundSource, Routine> fades = [];
    private readonly Dictionary<SoundSource, float> fullVolumes = [];

    public IEnumerator<Wait> FadeIn(SoundSource source, float fadeTime)
    {
        var full = RememberFull(source);
        source.Volume = 0;
        for (var timer = 0f; timer < fadeTime;)
        {
            timer += Time.Delta;
            source.Volume = full * Math.Clamp(timer, 0, 1);
            yield return Wait.Frame;
        }
        Restore(source);
    }

    public IEnumerator<Wait> FadeOut(SoundSource source, float fadeTime)
    {
        RememberFull(source);
        // Begins at what is heard now, perhaps halfway through a fade in.
        var start = source.Volume;
        for (var timer = 0f; timer < fadeTime;)
        {
            timer += Time.Delta;
            source.Volume = start * (1 - Math.Clamp(timer, 0, 1));
            yield return Wait.Frame;
        }
        // Silence first: restoring before it would let the full volume be heard.
        source.Stop();
        Restore(source);
    }

    private void Fade(SoundSource source, IEnumerator<Wait> steps)
    {
        if (fades.Remove(source, out var before))
            before.Stop();
        fades[source] = StartRoutine(steps);
    }

    private void EndFade(SoundSource source)
    {
        if (fades.Remove(source, out var before))
            before.Stop();
        Restore(source);
    }

    private float RememberFull(SoundSource source)
    {
        // Does nothing if a value is there: a fade from 0.8 that is cut off at 0.3 leaves 0.8
        // remembered.
        fullVolumes.TryAdd(source, source.Volume);
        return fullVolumes[source];
    }

    private void Restore(SoundSource source)
    {
        if (fullVolumes.Remove(source, out var full))
            source.Volume = full;
    }
}
