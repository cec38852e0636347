/*
 * Renders a sound's description into one channel of samples. Make goes through the layers, their
 * repeats and their notes, and Add mixes each tone into the shared buffer; the hall comes after
 * that, and Settle last, so that echoes count towards the loudest moment. Each call of Add gets
 * the next seed, so the same description makes the same noise each time.
 */
namespace Engine.Sounds;

/// <summary>Works out the samples of a sound.</summary>
internal static class Synthesiser
{
    private const int Rate = SoundMixer.Rate;

    public static float[] Make(Sound sound)
    {
        // At least one sample, because Add takes remainders by this length.
        var samples = new float[Math.Max(1, (int)(sound.Length * Rate))];
        // Starts at 1, as a noise state of 0 would stay 0 for good; the odd factor in Add turns no
        // other seed into 0.
        var seed = 1u;
        foreach (var layer in sound.layers)
        {
            for (var i = 0; i < Math.Max(1, layer.times); i++)
            {
                var start = layer.at + i * layer.gap;
                if (layer.notes.Length == 0)
                {
                    Add(samples, layer, start, layer.hold, layer.pitch, seed++);
                    continue;
                }
                foreach (var note in Score.Read(layer.notes))
                {
                    // For notes the layer's hold is only a switch: at 0 they fade straight after
                    // the attack. Otherwise the note fills its steps with 30% of the fade inside
                    // them: 2 steps of 0.25 with attack 0.003 and fade 0.2 hold for 0.437 seconds,
                    // and the rest of the fade overlaps what follows.
                    var hold = Math.Max(0, note.Steps * sound.step - layer.attack - layer.fade * 0.3f) * (layer.hold > 0 ? 1 : 0);
                    Add(samples, layer, start + note.Start * sound.step, hold, note.Pitch, seed++);
                }
            }
        }
        if (sound.hall > 0)
            Hall.Add(samples, sound.hall);
        Settle(samples, sound.volume);
        return samples;
    }

    // What runs past the end comes in again at the beginning, so that loops have no seam.
    private static void Add(float[] samples, SoundLayer layer, float start, float hold, float pitch, uint seed)
    {
        var length = layer.attack + hold + layer.fade;
        var count = (int)(length * Rate);
        var offset = (int)(start * Rate);
        var filter = new Filter();
        var tones = layer.partials.Count + 1;
        // The ground tone and up to 15 partials sound; further ones are left out.
        Span<float> phases = stackalloc float[Math.Min(tones, 16)];
        var noise = seed * 2654435761;
        for (var i = 0; i < count; i++)
        {
            var time = (float)i / Rate;
            var share = time / length;
            // Slides by a ratio, so notes keep their intervals: with pitch 440 and slide 220, a
            // note at 880 ends at 440.
            var frequency = layer.slide > 0 ? pitch * MathF.Pow(layer.slide / layer.pitch, share) : pitch;
            if (layer.waver > 0)
                frequency *= 1 + layer.waver * MathF.Sin(time * layer.waverRate * MathF.Tau);
            var value = 0f;
            for (var tone = 0; tone < phases.Length; tone++)
            {
                var factor = tone == 0 ? 1 : layer.partials[tone - 1];
                // A first partial of 2 has exp(-2) / 1.4, about 0.1 of its strength, after a
                // quarter of a second.
                var own = tone == 0 ? 1 : MathF.Exp(-time * factor * 4) / (1 + tone * 0.4f);
                // The phase is summed up step by step and kept within 0 to 1. Worked out from the
                // time instead, it would jump whenever the frequency changes.
                phases[tone] += frequency * factor / Rate;
                phases[tone] -= MathF.Floor(phases[tone]);
                value += own * Shape(layer.wave, phases[tone], frequency, ref noise);
            }
            if (layer.drive > 0)
                value = MathF.Tanh(value * (1 + layer.drive * 8));
            var below = layer.belowEnd > 0 ? layer.below * MathF.Pow(layer.belowEnd / layer.below, share) : layer.below;
            value = filter.Pass(value, below, layer.above);
            samples[(offset + i) % samples.Length] += value * layer.volume * Loudness(time, layer.attack, hold, layer.fade);
        }
    }

    private static float Loudness(float time, float attack, float hold, float fade)
    {
        if (time < attack)
            return time / attack;
        // Above 1 during the hold, then falls to 0 over the fade. The cube makes it drop fast at
        // first: halfway through, 0.125 is left. The lower bound keeps a fade of 0 from dividing
        // by zero.
        var left = 1 - (time - attack - hold) / Math.Max(fade, 1e-4f);
        return left >= 1 ? 1 : left * left * left;
    }

    private static float Shape(Wave wave, float phase, float frequency, ref uint noise)
    {
        switch (wave)
        {
            case Wave.Sine:
                return MathF.Sin(phase * MathF.Tau);
            case Wave.Triangle:
                return 4 * MathF.Abs(phase - 0.5f) - 1;
            case Wave.Square:
                return phase < 0.5f ? 0.6f : -0.6f;
            case Wave.Saw:
                return (phase * 2 - 1) * 0.7f;
        }
        // The state is passed by reference, so each sample and each partial goes on from the
        // number before.
        noise ^= noise << 13;
        noise ^= noise >> 17;
        noise ^= noise << 5;
        var random = noise / (float)uint.MaxValue;
        if (wave == Wave.Noise)
            return random * 2 - 1;
        // The chance per sample is frequency / Rate, which makes about that many clicks a second;
        // one bit of the state picks the sign.
        return random < frequency / Rate ? (noise & 1024) == 0 ? 3 : -3 : 0;
    }

    // The loudest moment reaches the sound's volume, whatever its layers add up to.
    private static void Settle(float[] samples, float volume)
    {
        // Not 0, so that a silent buffer isn't divided by zero.
        var most = 1e-4f;
        foreach (var sample in samples)
            most = Math.Max(most, MathF.Abs(sample));
        var factor = volume * 0.9f / most;
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= factor;
    }

    /// <summary>Two gentle slopes: one cuts what lies above a pitch, one what lies below.</summary>
    private struct Filter
    {
        private float low1, low2, high;

        public float Pass(float value, float below, float above)
        {
            if (below > 0)
            {
                // The share of the way that the slope goes towards its input with each sample:
                // about 0.13 for 1000 hertz. A second one behind it cuts more steeply.
                var share = 1 - MathF.Exp(-MathF.Tau * below / Rate);
                low1 += (value - low1) * share;
                low2 += (low1 - low2) * share;
                value = low2;
            }
            if (above > 0)
            {
                // Follows the slow part of the wave, which is then taken away, so that the fast
                // part remains.
                high += (value - high) * (1 - MathF.Exp(-MathF.Tau * above / Rate));
                value -= high;
            }
            return value;
        }
    }
}
