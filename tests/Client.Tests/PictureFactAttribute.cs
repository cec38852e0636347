namespace Client.Tests;

/// <summary>A test that needs a screen. On a developer's machine without one it is skipped; CI always has one.</summary>
public sealed class PictureFactAttribute : FactAttribute
{
    public PictureFactAttribute()
    {
        var hasScreen = !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };
        if (!hasScreen && Environment.GetEnvironmentVariable("CI") is null)
            Skip = "needs a screen";
    }
}
