using Engine.Sounds;

namespace Torvane;

internal static class SoundSourceExtensions
{
    /// <summary>The one that is there, or a new one that is heard where it stands.</summary>
    public static SoundSource GetOrAddSoundSource(this Component component)
    {
        if (component.Get<SoundSource>() is { } known)
            return known;
        var made = component.GameObject.Add<SoundSource>();
        made.Spatial = 1;
        return made;
    }
}
