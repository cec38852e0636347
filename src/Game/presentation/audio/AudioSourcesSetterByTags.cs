/*
 * Adds an AudioSourceSetterWithoutControls to the sound sources it finds, inactive ones too, and
 * that component then keeps their volume at the group's. Set runs at the start if setOnStart is
 * true, or whenever it is called; sources made later need another call.
 */
using Engine.Sounds;

namespace Torvane;

/// <summary>Gives every sound source of a scene its group, by the tag of its object.</summary>
public partial class AudioSourcesSetterByTags : Component
{
    public NoTagSetting noTagSetting = NoTagSetting.Sfx;
    public string bgmTag = "BGM";
    public string sfxTag = "SFX";
    public string ambientTag = "AMBIENT";
    public List<CustomIdTag> customIdTags = [];
    public bool setOnStart;

    public enum NoTagSetting
    {
        Bgm = 0,
        Sfx = 1,
        Ambient = 2,
    }

    public void Set()
    {
        var ids = new Dictionary<string, string>();
        foreach (var custom in customIdTags)
            ids[custom.tag] = custom.id;
        foreach (var source in Scenes.FindAll<SoundSource>(includeInactive: true))
        {
            // Set can be repeated: a source that has its follower keeps the group it got, even if
            // its tag or the lists have changed since.
            if (source.Get<AudioSourceSetterWithoutControls>() is not null)
                continue;
            // The group may be assigned after the component is added, because the follower asks
            // for SettingId anew in each frame.
            var follower = source.GameObject.Add<AudioSourceSetterWithoutControls>();
            (follower.type, follower.otherSettingId) = Choose(source.GameObject.Tag, ids);
        }
    }

    protected override void OnStarted()
    {
        if (setOnStart)
            Set();
    }

    /// <summary>
    /// The three fixed tags go before customIdTags: with sfxTag "SFX", a custom entry for "SFX" is
    /// never reached. Case counts, so "sfx" would fall through to noTagSetting.
    /// </summary>
    private (AudioComponentSettingType, string) Choose(string tag, Dictionary<string, string> ids)
    {
        if (tag == bgmTag)
            return (AudioComponentSettingType.Bgm, "");
        if (tag == sfxTag)
            return (AudioComponentSettingType.Sfx, "");
        if (tag == ambientTag)
            return (AudioComponentSettingType.Ambient, "");
        if (ids.TryGetValue(tag, out var id))
            return (AudioComponentSettingType.Other, id);
        return (noTagSetting switch
        {
            NoTagSetting.Bgm => AudioComponentSettingType.Bgm,
            NoTagSetting.Ambient => AudioComponentSettingType.Ambient,
            _ => AudioComponentSettingType.Sfx,
        }, "");
    }

    public sealed class CustomIdTag
    {
        public string tag = "";
        /// <summary>
        /// Must be an id that AudioManager has registered, or the volume is 0 and the source is
        /// silent.
        /// </summary>
        public string id = "";
    }
}
