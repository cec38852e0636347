namespace Engine.Sounds;

/// <summary>A short description from which the sound is worked out when it is first heard.</summary>
public sealed class Sound : Definition
{
    public float volume = 1;

    public List<SoundLayer> layers = [];

    /// <summary>How much the pitch differs from one time to the next, so that steps and blows don't sound like copies.</summary>
    public float variety;

    /// <summary>0 to 1: how much of a hall there is around it.</summary>
    public float hall;

    /// <summary>Seconds; 0 means until everything has faded. What loops starts again after this.</summary>
    public float length;

    /// <summary>Seconds of one step for layers with notes.</summary>
    public float step = 0.25f;

    private volatile float[]? samples;
    private int isWorking;

    public float Length => length > 0 ? length : OwnLength + hall * 1.2f;

    private float OwnLength
    {
        get
        {
            var end = 0f;
            foreach (var layer in layers)
            {
                var steps = layer.notes.Length == 0 ? 0 : Score.CountSteps(layer.notes) * step;
                end = Math.Max(end, layer.at + steps + (layer.times - 1) * layer.gap + layer.Length);
            }
            return end;
        }
    }

    /// <summary>At <see cref="SoundMixer.Rate"/>; null until they are worked out, which goes on beside the game.</summary>
    internal float[]? Samples
    {
        get
        {
            if (samples is null && Interlocked.Exchange(ref isWorking, 1) == 0)
                Task.Run(() => samples = Synthesiser.Make(this));
            return samples;
        }
    }

    /// <summary>A recording. Null if these bytes are no uncompressed WAV file.</summary>
    public static Sound? FromWave(ReadOnlySpan<byte> file) =>
        WaveFile.Read(file) is { } samples ? new Sound { samples = samples, length = samples.Length / (float)SoundMixer.Rate } : null;

    /// <summary>Works the sound out now.</summary>
    public float[] Render() => samples ??= Synthesiser.Make(this);
}
