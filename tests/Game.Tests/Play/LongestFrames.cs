/*
 * Measures the processor time that each frame takes on the main thread, from the start of the game
 * through a portal, back to the menu and into a map again. Run goes through these stages, and
 * StepUntil repeats Step until a stage is reached, then prints its sums. Step runs one frame in
 * real time and takes the thread's work from Work before and after. The longest frame of the whole
 * run decides the result.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Brevant;
using Engine.Storage;

namespace Play;

/// <summary>
/// Starts the game as a player does and enters a map, in real time and with cold code. Each line is a frame that held up the
/// picture; drawing isn't among it. Another program's load makes frames long, but not their work.
/// </summary>
public static class LongestFrames
{
    private const double Frame = 1 / 60.0;
    /// <summary>
    /// Milliseconds of work above which a frame gets its own line.
    /// </summary>
    private const double Told = 50;

    private static double longest;
    /// <summary>
    /// Summed for one stage only: StepUntil sets it to zero, whereas longest is kept for the whole
    /// run.
    /// </summary>
    private static double worked;
    /// <summary>
    /// When the previous frame began, from which the next one gets its length.
    /// </summary>
    private static long last = Stopwatch.GetTimestamp();

    public static int Run(int most)
    {
        Log.ToConsole = false;
        Log.Written += line =>
        {
            if (line.Kind >= Engine.LogKind.Warning)
                Console.Error.WriteLine(line);
        };
        MainLoop.Reset();
        MainLoop.HasWindow = true; // so that what would be drawn is made
        // A fresh folder holds no saved characters or settings, so each run starts alike.
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-start").FullName;
        CodeWarmUp.Begin(typeof(MainLoop).Assembly, typeof(GameInstance).Assembly);
        Scenes.Open("Main");
        StepUntil("start menu", () => MainController.Instance!.Current == AppState.Home && UIManager.Instance!.IsFadeIn);
        // At no more than 60 frames a second this takes at least two seconds, and late work in the
        // menu is measured too.
        for (var i = 0; i < 120; i++)
            Step();
        var manager = (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;
        Enter(manager, "Ada");
        var hero = GameInstance.PlayingCharacterEntity!;
        var portal = Scenes.FindAll<WarpPortalEntity>().First();
        Console.WriteLine($"through the portal to {portal.warpToMapInfo!.Id}");
        portal.EnterWarp(hero);
        // The old character may still be there just after the warp, so a different one is waited
        // for; IsPlaying alone could be true at once.
        StepUntil("next map", () => GameInstance.PlayingCharacterEntity != hero && IsPlaying());
        manager.StopHost();
        StepUntil("start menu again", () => MainController.Instance!.Current == AppState.Home && UIManager.Instance!.IsFadeIn);
        Enter(manager, "Bea");
        manager.StopHost();
        for (var i = 0; i < 10; i++)
            Step();
        Directory.Delete(AppFolders.Data, true);
        Console.WriteLine($"longest frame {longest:0} ms of work");
        return longest <= most ? 0 : 1;
    }

    private static void Enter(LanRpgNetworkManager manager, string name)
    {
        (manager.selectedCharacter, manager.startType) = (PlayTest.NewCharacter("Guardian", name), GameStartType.SinglePlayer);
        manager.StartGame();
        StepUntil($"{name} in the map", IsPlaying);
    }

    /// <summary>
    /// A character alone isn't enough: the picture must have faded in, and the loading popup be
    /// missing or inactive.
    /// </summary>
    private static bool IsPlaying() =>
        GameInstance.PlayingCharacterEntity.Exists()
        && UIManager.Instance!.IsFadeIn
        && UIManager.Instance.LoadingScenePopup is not { GameObject.ActiveInHierarchy: true };

    private static void StepUntil(string what, Func<bool> isDone)
    {
        // Processor time of the whole process, so that the printed line also shows what other
        // threads did beside the frames.
        var (began, all) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        worked = 0;
        while (!isDone())
        {
            // A stage that never comes ends the run after a minute instead of hanging it.
            if (Stopwatch.GetElapsedTime(began).TotalSeconds > 60)
                throw new TimeoutException($"still in {MainController.Instance!.Current}");
            Step();
        }
        Console.WriteLine(
            $"{what}: {Stopwatch.GetElapsedTime(began).TotalSeconds:0.0} s, {worked:0} ms of work in frames, {(Environment.CpuUsage.TotalTime - all).TotalMilliseconds:0} ms in all");
    }

    private static void Step()
    {
        var (began, before) = (Stopwatch.GetTimestamp(), Work());
        // The game moves on by the real time between the starts of two frames, but by 0.25 s at
        // most: after a frame of 2 s it lags behind the clock instead of making one huge step.
        MainLoop.Step(Math.Min(Stopwatch.GetElapsedTime(last, began).TotalSeconds, 0.25));
        last = began;
        var passed = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        // Time spent waiting or pushed aside by other programs is in passed but not in work.
        var work = Work() - before;
        worked += work;
        longest = Math.Max(longest, work);
        if (work > Told)
            Console.WriteLine(
                $"{MainController.Instance!.Current}: {work:0} ms of work in {passed:0} ms, {UIManager.Instance?.LoadingScenePopup?.Progress?.Text}");
        // Sleeps for the rest of the frame: after 5 ms about 11.7 ms are left of 16.7.
        if (passed < Frame * 1000)
            Thread.Sleep(TimeSpan.FromSeconds(Frame) - TimeSpan.FromMilliseconds(passed));
    }

    /// <summary>Milliseconds of this thread's work so far.</summary>
    private static double Work()
    {
        // On Linux this number picks the clock of the calling thread's processor time, so both
        // readings of a frame must come from the same thread.
        const int Thread = 3;
        _ = clock_gettime(Thread, out var time);
        // 2 s and 500,000,000 ns make 2000 + 500 = 2500 ms.
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out ClockTime time);

    /// <summary>
    /// Filled by libc, so the order and size of the two fields must stay as they are: seconds
    /// first, each 64 bits wide.
    /// </summary>
    private record struct ClockTime(long Seconds, long Nanoseconds);
}
