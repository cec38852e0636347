using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Films;

/// <summary>
/// Films are decoded by ffmpeg, which runs beside the game: a file that is damaged, or made to do harm, can't reach what the
/// player owns.
/// </summary>
internal static class Decoder
{
    private const string SecondsOfSilence = "20";

    private static readonly string suffix = OperatingSystem.IsWindows() ? ".exe" : "";

    /// <summary>Not in the working folder, where anybody could have put a program of that name.</summary>
    public static string? Find(string program) => (Environment.GetEnvironmentVariable("PATH") ?? "")
        .Split(Path.PathSeparator, StringSplitOptions.RemoveEmptyEntries)
        .Where(Path.IsPathFullyQualified)
        .Select(folder => Path.Combine(folder, program + suffix))
        .FirstOrDefault(File.Exists);

    /// <summary>
    /// How the decoder is told where a film is. It could open much more than films, so it may only use what this one needs:
    /// a list on the web, for example, can't name files of this machine.
    /// </summary>
    public static string[] Source(string place)
    {
        if (!Uri.TryCreate(place, UriKind.Absolute, out var address) || address.IsFile)
            return ["-protocol_whitelist", "file", "-i", "file:" + Path.GetFullPath(address?.LocalPath ?? place)];
        if (address.Scheme == Uri.UriSchemeHttp)
            return ["-protocol_whitelist", "http,tcp", "-rw_timeout", SecondsOfSilence + "000000", "-i", address.AbsoluteUri];
        if (address.Scheme == Uri.UriSchemeHttps)
            return ["-protocol_whitelist", "https,tls,tcp", "-tls_verify", "1", "-rw_timeout", SecondsOfSilence + "000000", "-i", address.AbsoluteUri];
        throw new NotSupportedException($"films come from files and the web, not from '{address.Scheme}:'");
    }

    public static Process Start(string program, IEnumerable<string> arguments, bool hasInput = false)
    {
        var found = Find(program) ?? throw new FileNotFoundException($"there is no {program} on this machine");
        var start = new ProcessStartInfo(found, ["-v", "error", .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        };
        try
        {
            var process = Process.Start(start)!;
            if (!hasInput)
                process.StandardInput.Close();
            return process;
        }
        catch (Win32Exception error)
        {
            throw new IOException($"{program} doesn't start: {error.Message}", error);
        }
    }
}
