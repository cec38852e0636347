using Engine.Films;
using Torvane;

namespace Brevant;

/// <summary>What is told beside a film: one sentence after the other.</summary>
public sealed class FilmWords : Component
{
    [Authored] private VideoPlayer player = null!;
    [Authored] private LocalizedTextUI words = null!;
    [Authored] private string[] keys = [];
    [Authored] private float secondsEach = 7.5f;

    protected override void OnFrame()
    {
        var key = keys[Math.Clamp((int)(player.Seconds / secondsEach), 0, keys.Length - 1)];
        if (words.key == key)
            return;
        words.key = key;
        words.SetLocalizedText();
    }
}
