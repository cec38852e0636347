namespace VYD;

/// <summary>For trying services during development; what belongs here is set by whoever does.</summary>
public static partial class ApiInfo
{
    public static string debugAddress = "";
    public static string debugAccessToken = "";
    public static bool isDev;
}
