/*
 * Sets up the sources for music, ambience and effects and keeps their volumes and switches.
 * OnCreated reads the settings from Preferences through the properties and makes the sources,
 * OnStarted passes the volumes to the mixer, and OnFrame frees effect sources that have finished.
 * Each property setter updates audioConfig first, then Preferences and the mixer. Playing,
 * stopping and fading work on the sources made here.
 */
using Engine.Sounds;
using Engine.Storage;

namespace QEL;

/// <summary>
/// The toolkit's own music, surroundings and effects, for scenes that carry it. The game's sounds go through the manager of
/// the same name beside it.
/// </summary>
public partial class AudioManager : Component
{
    /// <summary>
    /// Fades shorter than this are left out, and the sound starts or stops at once.
    /// </summary>
    public const float minFadeTime = 0.05f;
    /// <summary>
    /// The least volume that can be set, and also the level that mutes a group that is switched
    /// off.
    /// </summary>
    public const int minVolume = -80;
    public const int maxVolume = 20;
    public const int totalSfxSource = 3;

    private const string Bgm = "BGM";
    private const string Ambience = "Ambience";
    private const string Sfx = "SFX";

    private const string BgmVolumeKey = "VolumeBGM";
    private const string SfxVolumeKey = "VolumeSFX";
    private const string BgmOnKey = "bgm_on";
    private const string SfxOnKey = "sfx_on";

    public SoundGroups? masterMixer;
    public Sound[] bgmClips = [];
    public Sound[] ambienceClips = [];
    public Sound[] sfxClips = [];

    /// <summary>Where its sources lie; here unless something else is chosen.</summary>
    public GameObject? sourceContainer;

    public bool IsUsingAmbienceSound;

    private AudioConfig audioConfig = new();

    /// <summary>The one that was made last.</summary>
    public static AudioManager? Instance { get; private set; }

    public bool IsBgmOn
    {
        get => audioConfig.IsBgmOn;
        set
        {
            if (value == audioConfig.IsBgmOn)
                return;
            // Set before PlayBgm, which does nothing while music is off.
            audioConfig.IsBgmOn = value;
            if (value && currentBGMIndex >= 0 && currentBGMIndex < bgmClips.Length)
                PlayBgm(currentBGMIndex, 0.5f, true);
            Preferences.SetInt(BgmOnKey, value ? 1 : 0);
            // Switching off only mutes: the source plays on at -80.
            masterMixer?.SetLevel(Bgm, value ? BgmVolume : minVolume);
            masterMixer?.SetLevel(Ambience, value ? BgmVolume - 10 : minVolume);
        }
    }

    public bool IsSfxOn
    {
        get => audioConfig.IsSfxOn;
        set
        {
            if (value == audioConfig.IsSfxOn)
                return;
            audioConfig.IsSfxOn = value;
            Preferences.SetInt(SfxOnKey, value ? 1 : 0);
            masterMixer?.SetLevel(Sfx, value ? SfxVolume : minVolume);
        }
    }

    /// <summary>Decibels. Heard and remembered only while music is on.</summary>
    public int BgmVolume
    {
        get => audioConfig.BgmVolume;
        set
        {
            if (value == audioConfig.BgmVolume)
                return;
            // A value of 30 is kept as 20.
            audioConfig.BgmVolume = Math.Clamp(value, minVolume, maxVolume);
            // The new volume stays in audioConfig, so switching music on later applies it.
            if (!IsBgmOn)
                return;
            Preferences.SetInt(BgmVolumeKey, BgmVolume);
            masterMixer?.SetLevel(Bgm, BgmVolume);
            masterMixer?.SetLevel(Ambience, BgmVolume - 5);
        }
    }

    /// <summary>Decibels. Heard and remembered only while effects are on.</summary>
    public int SfxVolume
    {
        get => audioConfig.SfxVolume;
        set
        {
            if (value == audioConfig.SfxVolume)
                return;
            audioConfig.SfxVolume = Math.Clamp(value, minVolume, maxVolume);
            if (!IsSfxOn)
                return;
            Preferences.SetInt(SfxVolumeKey, SfxVolume);
            masterMixer?.SetLevel(Sfx, SfxVolume);
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        sourceContainer ??= GameObject;
        audioConfig = new AudioConfig();
        // Volumes come before the switches: both switches are still off in the new config, so
        // these setters only fill it and write nothing back.
        BgmVolume = Preferences.GetInt(BgmVolumeKey, -5);
        SfxVolume = Preferences.GetInt(SfxVolumeKey, 0);
        // With 1 stored, this saves the switch and sets the levels, but PlayBgm finds no source
        // yet, so no music starts here.
        IsBgmOn = Preferences.GetInt(BgmOnKey, 1) == 1;
        IsSfxOn = Preferences.GetInt(SfxOnKey, 1) == 1;
        bgmSource = MakeSource(MakeObject("BgmSource"), masterMixer is null ? null : Bgm);
        if (masterMixer is null)
        {
            // Music has its source even without a mixer, but none are made for ambience or
            // effects, so PlaySfx returns null.
            Log.Error("have no master mixer!");
            return;
        }
        if (IsUsingAmbienceSound)
            ambienceSource = MakeSource(MakeObject("AmbienceSource"), Ambience);
        var effects = MakeObject("SfxSources");
        for (var i = 0; i < totalSfxSource; i++)
        {
            sfxSources.Add(MakeSource(effects, Sfx));
            // The number is the source's place in sfxSources, since both grow together from empty.
            sfxAvailable.Enqueue(i);
        }
    }

    protected override void OnStarted()
    {
        masterMixer?.SetLevel(Bgm, BgmVolume);
        masterMixer?.SetLevel(Ambience, BgmVolume - 5);
        masterMixer?.SetLevel(Sfx, SfxVolume);
    }

    protected override void OnFrame() => RecycleEffects();

    private GameObject MakeObject(string name) => new(name, sourceContainer);

    private SoundSource MakeSource(GameObject item, string? group)
    {
        var source = item.Add<SoundSource>();
        source.Spatial = 0;
        if (group is null)
            return source;
        // A missing group is only logged; the source is returned without one.
        if (masterMixer?.FindGroup(group) is { } found)
            source.Group = found;
        else
            Log.Error($"master mixer have no {group}");
        return source;
    }
}
