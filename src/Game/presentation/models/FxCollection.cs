/*
 * Starts, stops and loops the particles, trails and sounds below one object as a single effect.
 * The constructor gathers them once, inactive ones too, and notes which particles and sounds loop,
 * so that RevertLoop can undo SetLoop. Without a window Play and Stop do nothing, while the loop
 * settings can still be changed.
 */
using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>All that is seen and heard of one effect.</summary>
public partial class FxCollection
{
    private readonly Particles[] _particles;
    private readonly Trail[] _trails;
    private readonly SoundSource[] _audioSources;
    /// <summary>
    /// Runs parallel to _particles: the same index means the same one.
    /// </summary>
    private readonly bool[] _particleDefaultLoops;
    private readonly bool[] _audioSourceDefaultLoops;

    public FxCollection(GameObject gameObject)
    {
        _particles = gameObject.GetAllInChildren<Particles>(true);
        _trails = gameObject.GetAllInChildren<Trail>(true);
        _audioSources = gameObject.GetAllInChildren<SoundSource>(true);
        // Whatever Loops says at this moment counts as the default, so the collection must be made
        // before anybody changes it.
        _particleDefaultLoops = [.. _particles.Select(particles => particles.Loops)];
        _audioSourceDefaultLoops = [.. _audioSources.Select(source => source.Loops)];
    }

    /// <summary>On a template: its copies are silent until they are told to play.</summary>
    public void InitPrefab()
    {
        foreach (var particles in _particles)
            particles.PlaysAtStart = false;
        foreach (var source in _audioSources)
            source.PlaysAtStart = false;
    }

    public void Play()
    {
        if (!MainLoop.HasWindow)
            return;
        // An instance that is used again may have been ended with SetLoop(false), and a looping
        // effect would then play just once.
        RevertLoop();
        foreach (var particles in _particles)
            particles.Play();
        foreach (var trail in _trails)
            trail.IsEmitting = true;
        foreach (var source in _audioSources)
        {
            // Read anew at each Play, so a changed setting counts from the next one on.
            source.Volume = AudioManager.Singleton.sfxVolumeSetting.Level;
            source.Play();
        }
    }

    public void Stop()
    {
        if (!MainLoop.HasWindow)
            return;
        foreach (var particles in _particles)
            particles.Stop();
        foreach (var trail in _trails)
            trail.IsEmitting = false;
        foreach (var source in _audioSources)
            source.Stop();
    }

    public void SetLoop(bool loop)
    {
        foreach (var particles in _particles)
            particles.Loops = loop;
        foreach (var source in _audioSources)
            source.Loops = loop;
    }

    public void RevertLoop()
    {
        for (var i = 0; i < _particles.Length; i++)
            _particles[i].Loops = _particleDefaultLoops[i];
        for (var i = 0; i < _audioSources.Length; i++)
            _audioSources[i].Loops = _audioSourceDefaultLoops[i];
    }
}
