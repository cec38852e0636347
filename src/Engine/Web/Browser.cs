using System.Diagnostics;

namespace Engine.Web;

/// <summary>Opens pages in the player's own browser.</summary>
public static class Browser
{
    /// <summary>Tests listen here; the browser stays closed then.</summary>
    public static Action<string>? Opened { get; set; }

    /// <summary>Only pages: an address may come from elsewhere and could start a program.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
            return false;
        if (Opened is not null)
        {
            Opened(page.AbsoluteUri);
            return true;
        }
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"no browser opens {page.AbsoluteUri}: {error.Message}");
            return false;
        }
    }
}
