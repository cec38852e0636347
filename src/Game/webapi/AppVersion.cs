namespace Brevant;

/// <summary>The program's version, such as 1.2.0.</summary>
public static class AppVersion
{
    public static string Text { get; } = typeof(AppVersion).Assembly.GetName().Version!.ToString(3);
}
