using System.Numerics;

namespace Engine.Sounds;

/// <summary>Adds up everything that is heard. The sound device asks it for samples from a thread of its own.</summary>
public static class SoundMixer
{
    public const int Rate = 44100;

    // A map has a hundred fires and streams that never end. Those out of earshot cost next to nothing.
    private const int MostVoices = 256;

    private static readonly Voice[] voices = MakeVoices();
    private static readonly List<SoundStream> streams = [];
    private static readonly Lock gate = new();

    /// <summary>Fills in pairs of samples, left and right, -1 to 1.</summary>
    public static void Mix(Span<float> pairs)
    {
        pairs.Clear();
        lock (gate)
        {
            foreach (var voice in voices)
            {
                if (voice.IsHeard)
                    voice.Add(pairs);
            }
            if (!SoundOutput.IsPaused)
            {
                foreach (var stream in streams)
                    stream.Add(pairs);
            }
        }
        for (var i = 0; i < pairs.Length; i++)
            pairs[i] = MathF.Tanh(pairs[i]);
    }

    internal static void Add(SoundStream stream)
    {
        lock (gate)
            streams.Add(stream);
    }

    internal static void Remove(SoundStream stream)
    {
        lock (gate)
            streams.Remove(stream);
    }

    internal static Voice? Start(Sound sound, SoundSource? source, float volume, bool loops, Vector3? place = null)
    {
        lock (gate)
        {
            foreach (var voice in voices)
            {
                if (voice.IsFree)
                {
                    voice.Start(sound, source, volume, loops, place);
                    return voice;
                }
            }
        }
        return null;
    }

    internal static void Stop(Voice voice)
    {
        lock (gate)
            voice.Stop();
    }

    internal static float GetPosition(Voice voice)
    {
        lock (gate)
            return voice.Position;
    }

    internal static void SetPosition(Voice voice, float seconds)
    {
        lock (gate)
            voice.Position = seconds;
    }

    /// <summary>Once a frame: places what is heard around the listener. Without a device time passes here.</summary>
    internal static void Refresh(float seconds)
    {
        lock (gate)
        {
            foreach (var voice in voices)
            {
                if (!voice.IsFree)
                    voice.Refresh(seconds);
            }
            if (SoundOutput.HasDevice || SoundOutput.IsPaused)
                return;
            foreach (var stream in streams)
                stream.Skip(seconds);
        }
    }

    internal static void Reset()
    {
        lock (gate)
        {
            foreach (var voice in voices)
                voice.Stop();
            streams.Clear();
        }
    }

    private static Voice[] MakeVoices()
    {
        var made = new Voice[MostVoices];
        for (var i = 0; i < made.Length; i++)
            made[i] = new Voice();
        return made;
    }
}
