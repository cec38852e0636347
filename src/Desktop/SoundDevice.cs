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
        if (!SoundOutput.HasDevice)
            return;
        SoundOutput.HasDevice = false;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => SoundMixer.Mix(new Span<float>(buffer, (int)frames * 2));
}
