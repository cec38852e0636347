/*
 * Plays one life in two runs of the process over the same data folder, and the save in that folder
 * decides which half is played. With no character there, Run lets a naked one enter, settles him,
 * steps on for a moment and kills its own process. With one there, it loads him, prints his things
 * and buildings, receives a guest and plays a month. What the second run prints therefore comes
 * from what was on disk at the kill. More than one saved character would make SingleOrDefault
 * throw.
 */
using System.Diagnostics;
using Engine.Storage;

namespace Play;

/// <summary>
/// A process of its own: somebody who begins with two hands, makes all that he needs himself, and settles down. Killed, he
/// comes back, looks whether everything is there, and has a guest. He says each thing that he has done.
/// </summary>
internal sealed partial class Settler : PlayTest
{
    private const string Password = "4711";

    private Settler(string folder)
    {
        // The folder that was current until now is deleted before the switch. After the switch
        // this would wipe the given folder, and with it the save that the second run needs.
        if (Directory.Exists(AppFolders.Data))
            Directory.Delete(AppFolders.Data, true);
        AppFolders.Data = folder;
        Manager.startType = GameStartType.Host;
        // Port 0 lets the system pick a free port, so that several hosts on one machine don't
        // collide.
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
    }

    public static int Run(string folder)
    {
        var errors = 0;
        Log.ToConsole = false;
        // Counts what is logged as Error or above and repeats it on the error stream. The count
        // decides the exit code of the second run: 0 only if it stayed at nothing.
        Log.Written += line =>
        {
            if (line.Kind < Engine.LogKind.Error)
                return;
            errors++;
            Console.Error.WriteLine(line);
        };
        using var settler = new Settler(folder);
        if (GameInstance.Singleton.SaveSystem.LoadCharacters().SingleOrDefault() is not { } character)
        {
            settler.Enter(Naked());
            Settle();
            Tell("settled");
            Step(50, 0.02);
            Process.GetCurrentProcess().Kill(); // he saves nothing more
            return 1;
        }
        settler.Enter(character);
        TellWhatIsThere();
        settler.ReceiveGuest();
        SpendMonth();
        return errors == 0 ? 0 : 1;
    }

    private static PlayerCharacterData Naked()
    {
        var character = NewCharacter("Guardian", "Ada");
        character.NonEquipItems = [];
        character.EquipItems = [];
        character.SelectableWeaponSets = [new()];
        character.Gold = 0;
        return character;
    }

    private static void Tell(string what) => Console.WriteLine(what);

    private static void TellWhatIsThere()
    {
        var hands = Hero.EquipWeapons;
        Tell($"he has {Describe(Hero.NonEquipItems)}; he wears {Describe([hands.rightHand, hands.leftHand, .. Hero.EquipItems])}");
        foreach (var building in Scenes.FindAll<BuildingEntity>().Where(building => building.IsCreator(Hero))
            .OrderBy(building => building.Id, StringComparer.Ordinal))
        {
            // Only a storage building gets the list of its contents, looked up by its storage id.
            var things = building is StorageEntity chest ? $" with {Describe(GameInstance.ServerStorageHandlers!.GetStorageItems(chest.StorageId))}" : "";
            Tell($"{building.Title} at {building.Transform.Position:0.0}{(building.IsLocked ? ", locked" : "")}{things}");
        }
    }

    /// <summary>
    /// Sums the amounts per item id and sorts by ordinal id, so equal belongings give equal text
    /// however they are stacked: stacks of 3 and 4 of one kind become one entry of 7. Empty slots
    /// are left out.
    /// </summary>
    private static string Describe(IEnumerable<CharacterItem> items) =>
        string.Join(", ", items.Where(item => item.NotEmptySlot()).GroupBy(item => item.GetItem()!.Id, item => item.amount)
            .OrderBy(kind => kind.Key, StringComparer.Ordinal).Select(kind => $"{kind.Sum()} {kind.Key}"));

    private void Enter(PlayerCharacterData character)
    {
        Manager.selectedCharacter = character;
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");
        Step(10);
    }
}
