namespace Engine.Sounds;

/// <summary>Groups of sources whose levels are set in decibels.</summary>
public sealed class SoundGroups : Definition
{
    public string[] groups = [];

    /// <summary>The first whose name has this in it.</summary>
    public string? FindGroup(string name) => Array.Find(groups, group => group.Contains(name, StringComparison.Ordinal));

    /// <summary>-80 and below is silence.</summary>
    public void SetLevel(string name, float decibels)
    {
        if (FindGroup(name) is { } group)
            SoundOutput.SetVolume(group, decibels <= -80 ? 0 : MathF.Pow(10, decibels / 20));
    }
}
