namespace Engine.Sounds;

/// <summary>Sound that arrives piece by piece, as that of a film does. Whoever writes waits while there is enough of it.</summary>
internal sealed class SoundStream
{
    private readonly float[] ring = new float[SoundMixer.Rate * 2]; // a second of pairs
    private readonly object gate = new();
    private long written;
    private long read;
    private bool isClosed;

    public float Volume { get; set; } = 1;

    /// <summary>How much has been heard.</summary>
    public float Seconds
    {
        get
        {
            lock (gate)
                return (float)(read / 2 / (double)SoundMixer.Rate);
        }
    }

    /// <summary>It has been heard to its end.</summary>
    public bool IsOver
    {
        get
        {
            lock (gate)
                return isClosed && read == written;
        }
    }

    /// <summary>Left and right in turn.</summary>
    public void Write(ReadOnlySpan<float> pairs)
    {
        lock (gate)
        {
            while (pairs.Length > 0 && !isClosed)
            {
                var room = (int)Math.Min(ring.Length - (written - read), pairs.Length);
                if (room == 0)
                {
                    Monitor.Wait(gate);
                    continue;
                }
                foreach (var sample in pairs[..room])
                    ring[written++ % ring.Length] = sample;
                pairs = pairs[room..];
            }
        }
    }

    /// <summary>Nothing more comes. Who waits with the rest needn't.</summary>
    public void Close()
    {
        lock (gate)
        {
            isClosed = true;
            Monitor.PulseAll(gate);
        }
    }

    public void Add(Span<float> pairs)
    {
        var loudness = Volume * SoundOutput.Volume;
        lock (gate)
        {
            var count = (int)Math.Min(written - read, pairs.Length);
            for (var i = 0; i < count; i++)
                pairs[i] += ring[read++ % ring.Length] * loudness;
            Monitor.PulseAll(gate);
        }
    }

    /// <summary>Where no device plays it, time passes all the same.</summary>
    public void Skip(float seconds)
    {
        lock (gate)
        {
            read += Math.Min(written - read, (long)(seconds * SoundMixer.Rate) * 2);
            Monitor.PulseAll(gate);
        }
    }
}
