/*
 * Finds what the screen adds to a frame by running frames with its two root objects shown and then
 * hidden, and subtracting. Run first brings up a single player game, with StepUntil waiting for
 * each stage that the next one needs. Cost then compares both ways, once with Wait, which changes
 * nothing, and once with Fight, which changes health, stamina and combat texts. Only the time of
 * the fight decides the result.
 */
using System.Diagnostics;
using Brevant;
using Engine;
using Engine.Devices;
using Torvane;

/// <summary>What the screen of play costs a frame: while nothing happens, and while everything on it changes.</summary>
public sealed class ScreenBenchmark : IBenchmark
{
    private const double Frame = 1 / 60.0;
    private const double MostMilliseconds = 1;

    public string Name => "screen";

    public bool Run()
    {
        Log.ToConsole = false;
        MainLoop.Reset();
        Time.Provider = new SteppedTime();
        Screen.Report(1920, 1080);
        MainLoop.HasWindow = true; // so that what would be drawn is made
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        StepUntil(() => GameInstance.CurrentState == AppState.Home);
        new GameObject("Main").Add<MainController>();
        UIManager.Instance = new();
        UIManager.Instance.Init(null, null);
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        var playerClass = GameInstance.PlayerCharacters.Values.First();
        manager.selectedCharacter = new PlayerCharacterData { Id = "Ada" }
            .SetNewPlayerCharacterData("Ada", playerClass.DataId, GameInstance.PlayerCharacterEntities.Keys.First(), 0).SetFirstHotkeys();
        manager.startType = GameStartType.SinglePlayer;
        manager.StartGame();
        // The fade has to be over as well, or its frames would fall into the measurement.
        StepUntil(() => Scenes.FindFirst<ItemDialogPanel>() is not null && UIManager.Instance is { IsFadeIn: true, IsFading: false });
        // 2400 frames of 1/60 are 40 seconds of game time.
        Run(2400, Wait); // until the first words have gone

        GameObject[] screens = [UIManager.Instance.canvas.GameObject, BaseUISceneGameplay.Singleton!.GameObject];
        var (still, stillBytes) = Cost(screens, Wait);
        var (busy, busyBytes) = Cost(screens, Fight);
        Console.WriteLine(
            $"   at rest {still:F2} ms a frame, {stillBytes:F0} bytes; in a fight {busy:F2} ms, {busyBytes:F0} bytes (at most {MostMilliseconds} ms)");
        manager.StopHost();
        MainLoop.HasWindow = false;
        return busy <= MostMilliseconds;
    }

    // With the screen and without it.
    private static (double Milliseconds, double Bytes) Cost(GameObject[] screens, Action turn)
    {
        var (with, withBytes) = Run(600, turn);
        foreach (var screen in screens)
            screen.SetActive(false);
        var (without, withoutBytes) = Run(600, turn);
        foreach (var screen in screens)
            screen.SetActive(true);
        // Showing the screens again may cost extra once; these 60 frames take that up, so the next
        // call of Cost starts from a settled screen.
        Run(60, turn);
        // With 1.4 ms shown and 0.9 ms hidden the screen costs 0.5 ms. Both are measured
        // separately, so a very cheap screen can even come out slightly below zero.
        return (with - without, withBytes - withoutBytes);
    }

    private static (double Milliseconds, double Bytes) Run(int frames, Action turn)
    {
        // Made before the memory counter is read, so that the array isn't counted as an allocation
        // of the frames.
        var times = new double[frames];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
        {
            // Runs before the clock starts, so its time isn't counted. What it allocates is, but
            // in both halves of Cost, where the subtraction takes it out again apart from chance.
            turn();
            var start = Stopwatch.GetTimestamp();
            MainLoop.Step(Frame);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        // The median, for 600 frames the one at index 300 of the sorted times, so a few slow
        // frames don't shift it. The bytes are an average over all frames.
        return (times[frames / 2], (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames);
    }

    private static void Wait() { }

    private static void Fight()
    {
        var player = GameInstance.PlayingCharacterEntity!;
        // With a maximum of 100 this gives 50 to 99: a new value in nearly every frame, but never
        // zero, so the player stays alive.
        player.CurrentHp = player.MaxHp / 2 + Random.Shared.Next(player.MaxHp / 2);
        player.CurrentStamina = Random.Shared.Next(player.MaxStamina);
        // About one frame in ten shows a number, some six a second at 60 frames.
        if (Random.Shared.Next(10) == 0)
            BaseUISceneGameplay.Singleton!.PrepareCombatText(player, CombatAmountType.NormalDamage, Random.Shared.Next(90));
    }

    // With a window, maps load in real time.
    private static void StepUntil(Func<bool> isDone)
    {
        while (!isDone())
        {
            Thread.Sleep(1);
            MainLoop.Step(0.05);
        }
    }
}
