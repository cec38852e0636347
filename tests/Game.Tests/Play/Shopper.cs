/*
 * Checks that a purchase is saved whole or not at all, by killing the buying process again and
 * again. Run is the parent: it starts children on one shared folder, reads three lines from each,
 * waits a random while and kills it. Buy is the child: it loads the character, prints its worth
 * and its gold, walks to the merchant and buys until it is killed. The order of the printed lines
 * is a contract between the two. Run returns 0 if each child reported the same worth.
 */
using System.Diagnostics;
using System.Globalization;
using Engine.Storage;

namespace Play;

/// <summary>
/// Buys bread without end, and is killed at any moment. Gold and bread together are worth the same at each return.
/// </summary>
public static class Shopper
{
    private const int Price = 5;
    private const double Frame = 0.05;

    public static int Run(int kills, int seed)
    {
        var random = new Random(seed);
        var folder = Directory.CreateTempSubdirectory("brevant-shopper").FullName;
        // Sets keep each value once, so one entry in sums means that the worth never changed,
        // while the size of saves tells how many different amounts of gold were loaded.
        HashSet<string> sums = [];
        HashSet<string> saves = [];
        // One start more than kills, because a start shows what the kill before it left behind: 3
        // kills need 4 starts.
        for (var i = 0; i <= kills; i++)
        {
            using var shopper =
                Process.Start(new ProcessStartInfo("dotnet", [typeof(Shopper).Assembly.Location, "buy", folder]) { RedirectStandardOutput = true })!;
            sums.Add(shopper.StandardOutput.ReadLine()!);
            saves.Add(shopper.StandardOutput.ReadLine()!);
            // ReadLine waits for the child, and gives null if it ended early, which isn't "buying"
            // either and stops the run here.
            if (shopper.StandardOutput.ReadLine() != "buying")
                throw new InvalidOperationException("nobody sells anything");
            // Between 50 and 799 ms of buying. The seed fixes these pauses, but not the exact
            // point the child has reached.
            Thread.Sleep(random.Next(50, 800));
            shopper.Kill();
            shopper.WaitForExit();
        }
        Directory.Delete(folder, true);
        Console.WriteLine($"{kills} kills, {saves.Count} different saves, worth {string.Join(" or ", sums)}");
        return sums.Count == 1 ? 0 : 1;
    }

    public static int Buy(string folder)
    {
        Log.ToConsole = false;
        MainLoop.Reset();
        AppFolders.Data = folder;
        GameInstance.CurrentState = AppState.InitialGame;
        Scenes.Open("Main");
        StepUntil(() => GameInstance.CurrentState == AppState.Home && BaseGameNetworkManager.Singleton is not null);
        var character = GameInstance.Singleton.SaveSystem.LoadCharacters().SingleOrDefault();
        if (character is null)
        {
            character = PlayTest.NewCharacter("Guardian", "Ada");
            (character.Gold, character.NonEquipItems) = (1_000_000, []);
        }
        var bread = character.CountNonEquipItems("Bread");
        // Buying moves value from gold to bread and leaves the sum alone: 1,000,000 gold, or
        // 999,950 gold and 10 loaves at 5, are both worth 1,000,000.
        var worth = character.Gold + Price * bread;
        Console.WriteLine(worth.ToString(CultureInfo.InvariantCulture));
        Console.WriteLine(character.Gold.ToString(CultureInfo.InvariantCulture));
        // Above 300 loaves the bread is turned back into gold at the same price, which keeps the
        // worth: 301 loaves give 1,505 gold. It happens after both lines are printed, so they show
        // the save as it was loaded.
        if (bread > 300)
            (character.Gold, character.NonEquipItems) = (worth, []);

        var manager = (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;
        manager.autoSaveDuration = 0;
        (manager.selectedCharacter, manager.startType) = (character, GameStartType.SinglePlayer);
        manager.StartGame();
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists());
        for (var i = 0; i < 5; i++)
            MainLoop.Step(Frame);
        var hero = GameInstance.PlayingCharacterEntity!;
        var merchant = Scenes.FindAll<NpcEntity>().Single(npc => npc.Graph!.Name == "Mira");
        hero.Teleport(merchant.EntityTransform.Position + merchant.EntityTransform.Forward * 1.5f, Quaternion.Identity, false);
        // Activating and choosing are repeated each frame until the shop dialog is open, since the
        // answer may take some frames.
        StepUntil(() =>
        {
            merchant.OnActivate();
            hero.NpcAction.CallServerSelectNpcDialogMenu(0);
            return hero.NpcAction.AccessingNpcShopDialog(out _);
        });
        Console.WriteLine("buying");
        while (true)
        {
            hero.NpcAction.CallServerBuyNpcItem(0, 1);
            MainLoop.Step(Frame);
        }
    }

    private static void StepUntil(Func<bool> isDone)
    {
        // The condition is asked before each frame, and there is no time limit.
        while (!isDone())
            MainLoop.Step(Frame);
    }
}
