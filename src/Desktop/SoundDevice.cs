/*
 * Connects the mixer to the sound device by a callback. Open starts a stereo stream of 32-bit
 * samples, and from then on the audio library calls Fill whenever it needs more, outside the main
 * loop. SoundOutput.HasDevice records whether there is a stream to end.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Sounds;
using Raylib_cs;

namespace Desktop;

/// <summary>Lets the sound device fetch what the mixer makes. A machine without one stays silent.</summary>
internal static unsafe class SoundDevice
{
    private static AudioStream stream;

    public static void Open()
    {
        if (!MayHaveDevice())
            return;
        Raylib.InitAudioDevice();
        SoundOutput.HasDevice = Raylib.IsAudioDeviceReady();
        if (!SoundOutput.HasDevice)
            return;
        stream = Raylib.LoadAudioStream(SoundMixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    public static void Close()
    {
        // Makes a second call harmless, as when ReleaseSound came before the window closes.
        if (!SoundOutput.HasDevice)
            return;
        SoundOutput.HasDevice = false;
        // The stream goes before the device it plays on.
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    // Asking on a machine without sound fills the terminal with the system's complaints.
    private static bool MayHaveDevice()
    {
        var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        return !OperatingSystem.IsLinux()
            || Directory.Exists("/dev/snd")
            || runtime is not null && Directory.Exists(Path.Combine(runtime, "pulse"))
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null;
    }

    /// <summary>
    /// Native code calls this on its audio thread. A frame is one sample for each of two channels,
    /// so 512 frames are 1024 floats.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => SoundMixer.Mix(new Span<float>(buffer, (int)frames * 2));
}
