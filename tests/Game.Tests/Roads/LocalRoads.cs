/*
 * Sends one full character through the ways of playing on this device and tells which saved values
 * differ afterwards. The constructor saves the character and notes its values in before; Go runs a
 * road, loads the save again, reports differences and makes the new state the base for the next
 * road, so the roads build on each other. The first line told is the count of values, and any
 * further line is a finding. Keep stores saves and their values in a folder named after the
 * version, and GoAll ends by going on from each such folder.
 */
using Brevant;
using Engine.Storage;
using Play;

namespace Roads;

/// <summary>The roads of a character that lives on this device: quitting, dying, portals, hosting, visiting others.</summary>
internal sealed class LocalRoads : PlayTest
{
    /// <summary>
    /// Load expects exactly one saved character of this name, so no road may create a second.
    /// </summary>
    private const string Name = "Ada";
    private const string Notes = "values.json";

    private static string Saves => Path.Combine(FindProject(), "tests", "Game.Tests", "Roads", "Saves");

    /// <summary>
    /// Beginnings of paths, as FindChanges compares them: "character.Current" covers CurrentHp and
    /// CurrentMapName alike.
    /// </summary>
    private static readonly string[] endedByDeath =
    [
        "character.Exp", "character.LastDeadTime", "character.Current", "character.Buffs", "character.MountDataId", "character.Summons",
        "character.SkillUsages", "character.PrivateInts", "summons",
    ];

    private readonly Action<string> tell;
    private Belongings before;

    public LocalRoads(Action<string> tell)
    {
        this.tell = tell;
        var character = FullCharacter.Make(Name);
        // Each line told here counts as a finding, so a new value that can't be filled makes the
        // run fail.
        foreach (var value in FullCharacter.FindEmpty(character))
            tell($"nothing is known to put into {value}");
        GameInstance.Singleton.NetworkSetting.networkPort = 0;
        character.SavePersistentCharacterData();
        // The storage gets the same kinds of items under new ids, so that no id is in both places.
        GameInstance.Singleton.SaveSystem.SavePlayerStorage(character, [.. character.NonEquipItems.Select(item => item.Clone(generateNewId: true))]);
        // Look reads from the saves, so both must be written first.
        before = Look();
        tell($"{before.Count} values");
    }

    public static int Run()
    {
        Log.ToConsole = false;
        var found = 0;
        using var roads = new LocalRoads(line =>
        {
            Console.WriteLine(line);
            found++;
        });
        roads.GoAll();
        // One line is the count of values alone; with more, something was lost or changed.
        return found == 1 ? 0 : 1;
    }

    /// <summary>Keeps the save of this version, so that later ones show that they can go on from it.</summary>
    public static int Keep()
    {
        using var roads = new LocalRoads(Console.WriteLine);
        roads.Play(GameStartType.SinglePlayer);
        var folder = Directory.CreateDirectory(Path.Combine(Saves, AppVersion.Text)).FullName;
        foreach (var file in SaveFile.List())
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), overwrite: true);
        // The notes must describe just the saves copied above, so nothing may be played between
        // the copying and this.
        Look().Write(Path.Combine(folder, Notes));
        return 0;
    }

    public void GoAll()
    {
        // Food and drink find their keys by themselves.
        Go("entered for the first time", () => Play(GameStartType.SinglePlayer), "character.Hotkeys");
        Go("quit and go on", () => Play(GameStartType.SinglePlayer));
        Go("killed", BeKilled);
        Go("through a portal", () => Play(GameStartType.SinglePlayer, TakePortal), "character.CurrentMapName", "character.Current");
        Go("as a host", () => Play(GameStartType.Host));
        Go("another character played", PlayAnother);
        Go("died and rose", () => Play(GameStartType.SinglePlayer, Die), [.. endedByDeath]);
        Go("as a guest", Visit);
        foreach (var save in Directory.GetDirectories(Saves))
            GoOnFrom(save);
    }

    private void Go(string road, Action go, params string[] meant)
    {
        go();
        var now = Look();
        // Expected changes are left out of the report, but they still go into the new base below.
        foreach (var change in now.FindChanges(before, meant))
            tell($"{road}: {change}");
        // Each road is compared with the one before it, so a lost value is told once and not again
        // for each later road.
        before = now;
    }

    private void GoOnFrom(string save)
    {
        foreach (var file in Directory.GetFiles(save, "*.sav"))
            File.Copy(file, AppFolders.DataFile(Path.GetFileName(file)), overwrite: true);
        // The base is what that version noted, not the outcome of the last road here.
        before = Belongings.Read(Path.Combine(save, Notes));
        // Nothing is played here: a difference comes from loading the old save alone.
        Go($"saved by version {Path.GetFileName(save)}", () => { });
        // A class may have got further skills since.
        var skills = Load(Name).Skills.Count;
        // Lets up to ten skills be added at the end: with 12 loaded, changes from Skills[12] to
        // Skills[21] are accepted, while those in the first 12 are still told.
        Go("played with that", () => Play(GameStartType.SinglePlayer), [.. Enumerable.Range(skills, 10).Select(place => $"character.Skills[{place}]")]);
    }

    private static PlayerCharacterData Load(string name) =>
        GameInstance.Singleton.SaveSystem.LoadCharacters().Single(character => character.CharacterName == name);

    /// <summary>
    /// Loads everything anew through the save system, so it sees what was really saved and not what
    /// the running game holds.
    /// </summary>
    private static Belongings Look()
    {
        var character = Load(Name);
        var saves = GameInstance.Singleton.SaveSystem;
        return new Belongings(("character", character), ("storage", saves.LoadPlayerStorage(character)), ("summons", saves.LoadSummonBuffs(character)));
    }

    private void Play(GameStartType role, Action? meanwhile = null)
    {
        Enter(Name, role);
        // Runs while the character is in the world, after Enter has waited for it and before Leave
        // stops the host.
        meanwhile?.Invoke();
        Leave();
    }

    // As the start menu does it.
    private void Enter(string name, GameStartType role)
    {
        Manager.startType = role;
        Assert.True(Manager.TakeCharacter(Load(name)));
        Manager.selectedCharacter!.ValidateCharacterData();
        Assert.True(Manager.StartGame());
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody entered the world");
        Step(60);
    }

    private void Leave()
    {
        Manager.StopHost();
        Step(5);
    }

    // Whatever a program still does when it ends in order is undone.
    private void BeKilled()
    {
        Enter(Name, GameStartType.SinglePlayer);
        // Read while she is still in the world, so that writing them back below discards what
        // leaving saves to these files.
        var files = SaveFile.List().ToDictionary(file => file, File.ReadAllBytes);
        Leave();
        SaveFile.Finish();
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
    }

    private static void TakePortal()
    {
        var map = BaseGameNetworkManager.CurrentMapInfo;
        Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(Hero);
        // The map changes before the character is there again, so both are awaited. The old map
        // has to be noted before the warp.
        StepUntil(() => BaseGameNetworkManager.CurrentMapInfo != map && GameInstance.PlayingCharacterEntity.Exists(), "nobody comes out of the portal");
        Step(60);
    }

    private static void Die()
    {
        Hero.CurrentHp = 0;
        Hero.Killed(default);
        Step(20);
        GameInstance.ClientCharacterHandlers!.RequestRespawn(new(), null);
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && !Hero.IsDead(), "the dead don't rise");
        Step(60);
    }

    /// <summary>
    /// Eve's save stays beside Ada's. Look loads only Ada, so this shows whether playing one
    /// character touches the other.
    /// </summary>
    private void PlayAnother()
    {
        NewCharacter("Hunter", "Eve").SavePersistentCharacterData();
        Enter("Eve", GameStartType.SinglePlayer);
        Leave();
    }

    private void Visit()
    {
        var port = FreePorts.Take();
        // The host runs as a process of its own with its own data folder, so its saves don't mix
        // with those looked at here.
        using var host = new TravellerProcess("host", port, Directory.CreateDirectory(Path.Combine(AppFolders.Data, "host")).FullName, "Bob");
        host.Start();
        Live(() => host["map"] is { Length: > 0 }, "the host doesn't come");
        Manager.networkAddress = "127.0.0.1";
        GameInstance.Singleton.NetworkSetting.networkPort = port;
        Manager.startType = GameStartType.Client;
        Assert.True(Manager.TakeCharacter(Load(Name)));
        Manager.selectedCharacter!.ValidateCharacterData();
        Assert.True(Manager.StartGame());
        // Also ends when the client has stopped, so that a refusal is told at once with the host's
        // last errors instead of after the whole wait.
        Live(() => GameInstance.PlayingCharacterEntity.Exists() || !Manager.IsClient, "the host doesn't answer her");
        Assert.True(Manager.IsClient, $"the host doesn't let her in:\n{string.Join('\n', host.Errors.TakeLast(3))}");
        var end = Time.RealNow + 4;
        Live(() => Time.RealNow > end, "time stands still");
        Leave();
    }

    // Another process lives in real time.
    private static void Live(Func<bool> isDone, string complaint)
    {
        // One step of 0.02 for each sleep of 20 ms keeps the game roughly in pace with the clock
        // that the other process follows.
        for (var patience = new Patience(240); !isDone(); Thread.Sleep(20))
        {
            Assert.False(patience.IsOver, complaint);
            Step(1, 0.02);
        }
    }
}
