using Engine.Sounds;

namespace Torvane;

/// <summary>Lets whatever plays on this object follow the volume of its group.</summary>
public partial class AudioSourceSetterWithoutControls : AudioComponent
{
    private VolumeFollower follower = new();
    private SoundSource source = null!;

    protected override void OnCreated() => source = this.GetOrAddSoundSource();

    protected override void OnFrame() => follower.Follow(source, SettingId);
}
