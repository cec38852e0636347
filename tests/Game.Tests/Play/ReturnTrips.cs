using Brevant;
using Engine.Storage;

namespace Play;

/// <summary>
/// Plays again and again in one run: another character, another map, back to the start. Each line tells how much memory is
/// held afterwards; it must not grow.
/// </summary>
public static class ReturnTrips
{
    private const double Frame = 0.05;

    public static int Run(int trips)
    {
        var errors = 0;
        Log.ToConsole = false;
        Log.Written += line =>
        {
            if (line.Kind < Engine.LogKind.Warning)
                return;
            errors += line.Kind >= Engine.LogKind.Error ? 1 : 0;
            Console.Error.WriteLine(line);
        };
        MainLoop.Reset();
        MainLoop.HasWindow = true; // so that what would be drawn is made
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-trips").FullName;
        GameInstance.CurrentState = AppState.InitialGame;
        Scenes.Open("Main");
        StepUntil(IsHome);
        long early = 0;
        var compared = 3 + (trips - 3) % 2; // on the same map as the last
        for (var trip = 1; trip <= trips; trip++)
        {
            var manager = (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;
            var character = PlayTest.NewCharacter(trip % 2 == 0 ? "Guardian" : "Hunter", $"Ada{trip}");
            character.CurrentMapName = GameInstance.MapInfos.Keys.ElementAt(trip % GameInstance.MapInfos.Count);
            (manager.selectedCharacter, manager.startType) = (character, GameStartType.SinglePlayer);
            manager.StartGame();
            StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && UIManager.Instance!.IsFadeIn
                && UIManager.Instance.LoadingScenePopup is not { GameObject.ActiveInHierarchy: true });
            for (var i = 0; i < 100; i++)
                MainLoop.Step(Frame);
            manager.StopHost();
            character.DeletePersistentCharacterData(); // or the start menu would show more and more of them
            StepUntil(IsHome);
            for (var i = 0; i < 20; i++)
                MainLoop.Step(Frame);
            GC.Collect();
            GC.WaitForPendingFinalizers();
            var held = GC.GetTotalMemory(forceFullCollection: true);
            if (trip == compared)
                early = held;
            Console.WriteLine($"trip {trip}: {held / 1048576.0:0.0} MB held, {Scenes.All.Count} scenes open");
        }
        Directory.Delete(AppFolders.Data, true);
        var grown = GC.GetTotalMemory(true) - early;
        Console.WriteLine($"since trip {compared}: {grown / 1048576.0:+0.0;-0.0} MB, {errors} errors");
        return errors == 0 && grown < early / 5 ? 0 : 1;
    }

    private static bool IsHome() =>
        MainController.Instance!.Current == AppState.Home && Scenes.Find(SceneName.Home) is not null && UIManager.Instance!.IsFadeIn;

    private static void StepUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 4000; i++)
        {
            if (isDone())
                return;
            MainLoop.Step(Frame);
            Thread.Sleep(1); // scenes open beside the game
        }
        throw new TimeoutException($"still in {MainController.Instance!.Current}");
    }
}
