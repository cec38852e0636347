using System.Numerics;

namespace Engine.Sounds;

/// <summary>What holds for all sounds together.</summary>
public static class SoundOutput
{
    /// <summary>The group to which the sounds of buttons belong.</summary>
    public const string Widgets = "Widgets";

    private static readonly Dictionary<string, float> groups = new(StringComparer.Ordinal);

    /// <summary>False on a host without a window and on machines without sound; sounds then only take their time.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>Silences everything and holds it where it is.</summary>
    public static bool IsPaused { get; set; }

    public static float Volume { get; set; } = 1;

    /// <summary>1 for groups that nobody has set.</summary>
    public static float GetVolume(string group) => groups.GetValueOrDefault(group, 1);

    /// <param name="volume">Up to 10, which is 20 decibels more than the sounds have.</param>
    public static void SetVolume(string group, float volume) => groups[group] = Math.Clamp(volume, 0, 10);

    /// <summary>Plays once at a place in the world, without an object.</summary>
    public static void PlayAt(Sound? sound, Vector3 position, float volume = 1)
    {
        if (sound.Exists() && !IsPaused)
            SoundMixer.Start(sound, null, volume, loops: false, position);
    }

    /// <summary>Plays once at the listener's ear.</summary>
    public static void Play(Sound? sound, float volume = 1)
    {
        if (sound.Exists() && !IsPaused)
            SoundMixer.Start(sound, null, volume, loops: false);
    }

    internal static void Reset()
    {
        groups.Clear();
        IsPaused = false;
        Volume = 1;
        SoundMixer.Reset();
    }
}
