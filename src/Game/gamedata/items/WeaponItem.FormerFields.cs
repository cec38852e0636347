/*
 * Moves sounds held singly or in plain arrays into the settings arrays that the weapon draws its
 * clips from, and leaves the plain arrays empty.
 */
using Engine.Sounds;

namespace Torvane;

// How sounds were written once; they are moved to their settings when the weapon is registered.
public partial class WeaponItem
{
    public Sound? launchClip;
    public Sound[] launchClips = [];
    public Sound? reloadClip;
    public Sound[] reloadClips = [];
    public Sound? reloadedClip;
    public Sound[] reloadedClips = [];
    public Sound? emptyClip;
    public Sound[] emptyClips = [];

    /// <summary>Whether anything was moved or corrected.</summary>
    public override bool Validate()
    {
        // The |= below evaluates its right side every time, so one kind that moved doesn't stop
        // the next from moving.
        var isChanged = MigrateAudioClips(ref launchClip, ref launchClips, ref launchClipSettings);
        isChanged |= MigrateAudioClips(ref reloadClip, ref reloadClips, ref reloadClipSettings);
        isChanged |= MigrateAudioClips(ref reloadedClip, ref reloadedClips, ref reloadedClipSettings);
        isChanged |= MigrateAudioClips(ref emptyClip, ref emptyClips, ref emptyClipSettings);
        // The base comes first, as || would otherwise skip it once a sound has moved.
        return base.Validate() || isChanged;
    }

    private static bool MigrateAudioClips(ref Sound? sound, ref Sound[] sounds, ref AudioClipWithVolumeSettings[] settings)
    {
        var moved = sounds.ToList();
        if (sound is not null && !moved.Contains(sound))
        {
            moved.Add(sound);
            sound = null;
        }
        if (moved.Count == 0)
            return false;
        sounds = [];
        // Old settings stay in front: settings [x] with sounds [a, b] and a single c become x, a,
        // b, c.
        settings = [.. settings, .. moved.Select(clip => new AudioClipWithVolumeSettings { audioClip = clip })];
        return true;
    }
}
