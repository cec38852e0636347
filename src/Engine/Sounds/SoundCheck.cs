namespace Engine.Sounds;

/// <summary>A sound can be worked out and is heard.</summary>
internal sealed class SoundCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not Sound sound)
            yield break;
        if (sound.layers.Count == 0 || sound.Length <= 0)
            yield return "the sound has no layers or no length";
        foreach (var layer in sound.layers)
        {
            if (layer.slide < 0 || layer.pitch <= 0 || layer.below < 0 || layer.above < 0)
                yield return "pitches are above 0";
            // Reading the notes fails on one that is none.
            foreach (var (_, _, pitch) in Score.Read(layer.notes))
            {
                if (pitch is < 20 or > 12000)
                    yield return $"nobody hears {pitch:F0} hertz";
            }
        }
    }
}
