using System.Diagnostics;
using Engine.Devices;
using Engine.Pictures;
using Engine.Sounds;
using Engine.Space;
using Engine.Widgets;

namespace Engine;

/// <summary>
/// Steps the world: devices, started hooks, physics, pointer events, frame hooks, waiting tasks, late hooks, last
/// hooks of what was destroyed, drawing. With a window or without, on its own or stepped by hand.
/// </summary>
public static class MainLoop
{
    private const int MostPhysicsSteps = 10;

    private static MainThread mainThread = new();
    private static int mainThreadId = Environment.CurrentManagedThreadId;
    private static double physicsTime;

    /// <summary>The window's half of a frame; without a window they stay empty.</summary>
    public static Action? ReadDevices { get; set; }

    public static Action? Draw { get; set; }

    public static bool HasWindow { get; set; }

    /// <summary>Frames a second that <see cref="Run"/> aims at; a window may wait on its own instead.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Somebody has asked to end; whoever steps by hand looks here.</summary>
    public static bool HasQuit { get; private set; }

    public static bool IsMainThread => Environment.CurrentManagedThreadId == mainThreadId;

    /// <summary>Raised before the process ends its loop.</summary>
    public static event Action? Quitting;

    /// <summary>Whatever lived is forgotten without a word to it.</summary>
    public static event Action? Restarting;

    /// <summary>Makes the calling thread the main one and starts with an empty world.</summary>
    public static void Reset()
    {
        mainThreadId = Environment.CurrentManagedThreadId;
        mainThread = new MainThread();
        SynchronizationContext.SetSynchronizationContext(mainThread);
        physicsTime = 0;
        HasQuit = false;
        FrameHooks.Reset();
        WaitQueue.Reset();
        Destruction.Reset();
        Log.Reset();
        Time.Reset();
        Physics.Reset();
        Scenes.Reset();
        Assets.Reset();
        DeviceFrames.Reset();
        PictureState.Reset();
        SoundOutput.Reset();
        WidgetFrame.Reset();
        Restarting?.Invoke();
    }

    /// <summary>Runs a call on the main thread at the next step; from any thread.</summary>
    public static void Post(Action call) => mainThread.Post(static state => ((Action)state!)(), call);

    /// <summary>One frame that lasts so many seconds.</summary>
    public static void Step(double seconds)
    {
        // Test runners put their own context there and wait until everything is done that a frame has left undone.
        SynchronizationContext.SetSynchronizationContext(mainThread);
        if (!double.IsFinite(seconds) || seconds < 0)
            seconds = 0;
        (Time.Provider as SteppedTime)?.Advance(seconds);
        Time.Advance(seconds);
        Guard(ReadDevices);
        DeviceFrames.Advance();
        FrameHooks.RunStarts();
        StepPhysics();
        Guard(WidgetFrame.TakeInput);
        FrameHooks.RunFrames();
        mainThread.Run();
        WaitQueue.Run();
        FrameHooks.RunLateFrames();
        Destruction.Run();
        SoundMixer.Refresh(Time.UnscaledDelta);
        Guard(WidgetFrame.Refresh);
        Guard(Draw);
    }

    /// <summary>Steps in real time until <see cref="Quit"/>, which may have been asked for already.</summary>
    public static void Run()
    {
        var last = Stopwatch.GetTimestamp();
        while (!HasQuit)
        {
            var now = Stopwatch.GetTimestamp();
            Step(Math.Min(Stopwatch.GetElapsedTime(last, now).TotalSeconds, 0.25));
            last = now;
            if (Draw is null)
            {
                var left = 1.0 / TargetFrameRate - Stopwatch.GetElapsedTime(now).TotalSeconds;
                if (left > 0)
                    Thread.Sleep(TimeSpan.FromSeconds(left));
            }
        }
        Quitting?.Invoke();
    }

    public static void Quit() => HasQuit = true;

    private static void StepPhysics()
    {
        physicsTime = Math.Min(physicsTime + Time.Delta, MostPhysicsSteps * Time.FixedDelta);
        while (physicsTime >= Time.FixedDelta - 1e-6)
        {
            physicsTime -= Time.FixedDelta;
            FrameHooks.RunPhysicsSteps();
            Guard(Physics.Step);
        }
    }

    private static void Guard(Action? phase)
    {
        try
        {
            phase?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(error, "a phase of the frame failed");
        }
    }
}
