/*
 * Plays one sound at a time into the stereo mix. SoundMixer keeps a fixed set of voices and calls
 * them under its lock: Start takes a free one, Refresh sets the wanted levels once a frame, and
 * Add glides to them while it writes samples. A voice is taken as long as it has a sound, and
 * letting go of that sound frees it. The position counts samples at the mixer's rate, with
 * fractions, since the pitch is the step from one to the next.
 */
using System.Numerics;
using Engine.Pictures;

namespace Engine.Sounds;

/// <summary>One playing of a sound.</summary>
internal sealed class Voice
{
    private Sound? sound;
    private SoundSource? source;
    private Vector3 place;
    private float spatial;
    private float range;
    private float volume;
    private float pitch;
    /// <summary>
    /// Kept apart from the pitch, because Place multiplies it anew with the source's own pitch each
    /// frame.
    /// </summary>
    private float variety;
    private bool loops;
    private double position;
    private float left, right, wantedLeft, wantedRight;
    private bool isPaused;

    public bool IsFree => sound is null;

    public bool IsHeard => sound is not null && !isPaused;

    /// <summary>In seconds.</summary>
    public float Position { get => (float)(position / SoundMixer.Rate); set => position = Math.Max(0, value) * (double)SoundMixer.Rate; }

    /// <summary>Another number for each sound that the voice has played.</summary>
    public int Lease { get; private set; }

    public void Start(Sound played, SoundSource? from, float ownVolume, bool isLooping, Vector3? ownPlace)
    {
        // A source remembers this number. Once the voice plays something else the numbers differ,
        // and the source no longer stops or moves what isn't its own.
        Lease++;
        (sound, source, volume, loops) = (played, from, ownVolume, isLooping);
        (place, spatial, range) = (ownPlace ?? default, ownPlace is null ? 0 : 1, 40);
        pitch = variety = 1 + played.variety * (SharedRandom.Unit * 2 - 1);
        position = 0;
        isPaused = false;
        // Needs the fields set above. The levels then start where they are wanted, so the first
        // samples aren't faded in.
        Place();
        (left, right) = (wantedLeft, wantedRight);
    }

    public void Stop()
    {
        sound = null;
        source = null;
    }

    public void Refresh(float seconds)
    {
        if (source is { IsDestroyed: true })
        {
            Stop();
            return;
        }
        isPaused = SoundOutput.IsPaused || source is { IsPaused: true };
        Place();
        // With a device Add moves the position; doing it here too would count the time twice.
        if (!SoundOutput.HasDevice && !isPaused)
            Advance(seconds * SoundMixer.Rate * pitch);
    }

    public void Add(Span<float> pairs)
    {
        // Until the samples are worked out the position stays, so the sound isn't cut at its
        // beginning.
        if (sound?.Samples is not { } samples)
            return;
        var count = pairs.Length / 2;
        if (left + right + wantedLeft + wantedRight == 0)
        {
            Advance(count * (double)pitch);
            return;
        }
        // Volumes glide, for jumps would be heard as clicks.
        var (stepLeft, stepRight) = ((wantedLeft - left) / count, (wantedRight - right) / count);
        for (var i = 0; i < count; i++)
        {
            var at = (int)position;
            if (at >= samples.Length)
            {
                if (!loops)
                    break;
                // Subtracting instead of setting 0 keeps the fraction, so the loop stays in time.
                position -= samples.Length;
                at = (int)position;
            }
            // Position 10.25 gives three quarters of sample 10 and one quarter of sample 11. After
            // the last sample comes the first one in a loop, otherwise silence.
            var next = at + 1 < samples.Length ? samples[at + 1] : loops ? samples[0] : 0;
            var value = samples[at] + (next - samples[at]) * (float)(position - at);
            left += stepLeft;
            right += stepRight;
            pairs[i * 2] += value * left;
            pairs[i * 2 + 1] += value * right;
            position += pitch;
        }
        (left, right) = (wantedLeft, wantedRight);
        // Moves nothing, but frees the voice if the loop above reached the end.
        Advance(0);
    }

    private void Advance(double steps)
    {
        position += steps;
        // Taken from the description, as the samples may not be there. The buffer's length is
        // rounded down, hence the 1 below: at 100.7 there are 100 samples, and position 100 counts
        // as the end.
        var length = sound!.Length * SoundMixer.Rate;
        if (position < length - 1)
            return;
        if (loops)
            position %= Math.Max(1, length);
        else
            Stop();
    }

    private void Place()
    {
        var loudness = volume * SoundOutput.Volume;
        if (source is not null)
        {
            loudness *= source.IsMuted ? 0 : source.Volume * SoundOutput.GetVolume(source.Group);
            (place, spatial, range) = (source.Transform.Position, source.Spatial, source.Range);
            pitch = source.Pitch * variety;
        }
        var aside = 0f;
        if (spatial > 0 && Camera.Main is { } ear)
        {
            var way = place - ear.Transform.Position;
            var distance = way.Length();
            // At half the range near is 0.5, which leaves a quarter of the loudness if spatial is
            // 1 and 0.625 if it is 0.5.
            var near = Math.Clamp(1 - distance / range, 0, 1);
            loudness *= 1 + (near * near - 1) * spatial;
            if (distance > 0.5f)
                aside = Vector3.Dot(way / distance, ear.Transform.Right) * 0.8f * spatial;
        }
        // The squares of both sides add up to the same whatever the direction: 0.92 each in the
        // middle, 0.41 and 1.23 with aside at 0.8.
        wantedLeft = loudness * MathF.Sqrt((1 - aside) / 2) * 1.3f;
        wantedRight = loudness * MathF.Sqrt((1 + aside) / 2) * 1.3f;
    }
}
