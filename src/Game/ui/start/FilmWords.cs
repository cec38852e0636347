using Engine.Films;
using Torvane;

namespace Brevant;

/// <summary>What is told beside a film: one sentence after the other, each with the picture that it is about.</summary>
public sealed class FilmWords : Component
{
    [Authored] private VideoPlayer player = null!;
    [Authored] private LocalizedTextUI words = null!;
    [Authored] private string[] keys = [];

    /// <summary>Of each sentence, in seconds.</summary>
    [Authored] private float[] begins = [];

    protected override void OnFrame()
    {
        var sentence = keys.Length - 1;
        while (sentence > 0 && begins[sentence] > player.Seconds)
            sentence--;
        var key = keys[sentence];
        if (words.key == key)
            return;
        words.key = key;
        words.SetLocalizedText();
    }
}
