/*
 * Runs the game without a test around it, as host or client, driven by lines on standard input and
 * answering with "subject:state" lines on standard output. Run makes the traveller, starts a
 * thread for ReadOrders and stays in Play, which steps the game, obeys one order at a time and
 * lets the hero move things. The reading thread shares nothing but the queue of orders with the
 * loop. The end of the input becomes a null order, which ends Play, and only then is the network
 * stopped.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Engine.Storage;

namespace Play;

/// <summary>
/// A process of its own: a player who hosts or joins and never stops moving things between his bag, his storage and what he
/// wears. He goes on with the character in his folder and says what he owns, in whatever place, each time that it changes.
/// </summary>
public sealed class Traveller
{
    /// <summary>A value of each character that only servers know.</summary>
    public const int Secret = 41;

    /// <summary>
    /// A null in it means that the input has ended.
    /// </summary>
    private readonly ConcurrentQueue<string?> orders = new();
    /// <summary>
    /// The last state told for each subject, so that Say can keep quiet about what hasn't changed.
    /// </summary>
    private readonly Dictionary<string, string> said = [];
    private readonly LanRpgNetworkManager manager;
    private readonly PlayerCharacterData character;
    private readonly Random random;
    private readonly bool isHost;
    private double nextMove;
    private int moves;
    private int errors;

    private Traveller(bool isHost, int port, string folder, string name)
    {
        this.isHost = isHost;
        // The process number is part of the seed, so a traveller who is started again usually
        // makes other moves than before.
        random = new Random(name.Length + Environment.ProcessId);
        // Standard output is for the states, so log lines go to standard error instead. All are
        // written there, but only errors and worse are counted.
        Log.ToConsole = false;
        Log.Written += line =>
        {
            Console.Error.WriteLine($"{name} {line}");
            errors += line.Kind >= Engine.LogKind.Error ? 1 : 0;
        };
        MainLoop.Reset();
        // The folder must be set before the game opens and the characters are loaded, or he
        // wouldn't go on with his own.
        AppFolders.Data = folder;
        GameInstance.CurrentState = AppState.InitialGame;
        Scenes.Open("Main");
        // The game reaches its home screen only by being stepped, and the manager has to be there
        // before the next line takes it.
        while (GameInstance.CurrentState != AppState.Home || BaseGameNetworkManager.Singleton is null)
            MainLoop.Step(0.05);
        manager = (LanRpgNetworkManager)BaseGameNetworkManager.Singleton!;
        // An empty folder means a first life, for which a new character is equipped. More than one
        // character would throw.
        character = GameInstance.Singleton.SaveSystem.LoadCharacters().SingleOrDefault() ?? Equip(name);
        // So often that many a kill comes in the middle of it.
        manager.autoSaveDuration = 0.1f;
        manager.startType = isHost ? GameStartType.Host : GameStartType.Client;
        GameInstance.Singleton.NetworkSetting.networkPort = port;
    }

    private static BasePlayerCharacterEntity? Hero => GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() ? hero : null;

    /// <summary>
    /// The host reads the storage where the server keeps it; a client has only the list held by his
    /// manager.
    /// </summary>
    private List<CharacterItem> Stored =>
        isHost
            ? manager.ServerStorageHandlers!.GetStorageItems(new StorageId(StorageType.Player, manager.selectedCharacter!.Id))
            : manager.selectedCharacterStorageItems;

    public static int Run(string role, int port, string folder, string name)
    {
        var traveller = new Traveller(role == "host", port, folder, name);
        // A background thread, because one that still waits in ReadLine would otherwise keep the
        // process alive.
        new Thread(traveller.ReadOrders) { IsBackground = true }.Start();
        traveller.Play();
        traveller.manager.StopHost();
        return 0;
    }

    private static PlayerCharacterData Equip(string name)
    {
        var character = PlayTest.NewCharacter("Guardian", name);
        // Sorted by id, so every new traveller begins with the same sixteen kinds. Seven of
        // whatever stacks leaves something to split.
        foreach (var item in GameInstance.Items.Values.Where(item => !item.restrictStorage).OrderBy(item => item.Id, StringComparer.Ordinal).Take(16))
            character.NonEquipItems.Add(CharacterItem.Create(item, 1, item.MaxStack > 1 ? 7 : 1));
        character.ServerInts.Add(CharacterDataInt32.Create(14, Secret));
        return character;
    }

    private void ReadOrders()
    {
        string? order;
        do
            orders.Enqueue(order = Console.In.ReadLine());
        while (order is not null);
    }

    private void Play()
    {
        var clock = Stopwatch.StartNew();
        while (true)
        {
            Thread.Sleep(5);
            var passed = clock.Elapsed.TotalSeconds;
            clock.Restart();
            // Also true after a lost connection, so a client whose host has gone tries again by
            // himself.
            if (!manager.IsNetworkActive)
            {
                manager.selectedCharacter = character;
                manager.StartGame();
            }
            // A long pause is cut to a tenth of a second, so that the game never has to take it in
            // one large step.
            MainLoop.Step(Math.Min(passed, 0.1));
            if (orders.TryDequeue(out var order) && !Obey(order))
                return;
            if (Hero is { } hero)
                Live(hero);
            // Rounded down to tens, 37 to 30, which gives one line for every ten moves instead of
            // one for each.
            Say("moves", $"{moves / 10 * 10}");
            Say("errors", $"{errors}");
            Say("map", Hero is null ? "" : BaseGameNetworkManager.CurrentMapInfo?.Id ?? "");
        }
    }

    /// <summary>
    /// Returns false only for the null that ends the loop. An order to travel that comes while he
    /// has no hero is dropped and not kept for later.
    /// </summary>
    private bool Obey(string? order)
    {
        if (order == "travel" && Hero is { } hero)
            Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(hero);
        return order is not null;
    }

    private void Live(BasePlayerCharacterEntity hero)
    {
        if (isHost)
        {
            // Whoever dies may lose things, which is another matter.
            foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
                player.IsImmune = true;
            Say("secrets",
                string.Join(' ', Scenes.FindAll<BasePlayerCharacterEntity>().SelectMany(player => player.ServerInts).Select(secret => secret.value)));
        }
        // Comes before the check of the time, so what he owns is compared in every round, even
        // between two moves.
        Say("owns", Count(hero));
        if (Time.RealNow < nextMove)
            return;
        nextMove = Time.RealNow + random.NextDouble() * 0.04;
        // Asks anew at each turn until the storage is open; no item is moved before that.
        if (GameInstance.OpenedStorageType != StorageType.Player)
            GameInstance.ClientStorageHandlers!.RequestOpenStorage(new() { storageType = StorageType.Player }, null);
        else
            Move(hero);
    }

    private void Move(BasePlayerCharacterEntity hero)
    {
        var id = GameInstance.OpenedStorageOwnerId!;
        // Two in five go into the storage, two in five come out, and the rest is armour and
        // equipment. When he wears something, half of that rest takes it off; otherwise he puts on
        // something from the bag. If there is nothing to choose, the turn passes without a
        // request.
        switch (random.Next(5))
        {
            case 0 or 1 when Choose(hero.NonEquipItems, out var index, out var amount):
                GameInstance.ClientStorageHandlers!.RequestMoveItemToStorage(
                    new()
                    {
                        storageType = StorageType.Player,
                        storageOwnerId = id,
                        inventoryItemIndex = index,
                        inventoryItemAmount = amount,
                        storageItemIndex = -1
                    }, Count);
                break;
            case 2 or 3 when Choose(Stored, out var index, out var amount):
                GameInstance.ClientStorageHandlers!.RequestMoveItemFromStorage(
                    new()
                    {
                        storageType = StorageType.Player,
                        storageOwnerId = id,
                        storageItemIndex = index,
                        storageItemAmount = amount,
                        inventoryItemIndex = -1
                    }, Count);
                break;
            case 4 when hero.EquipItems.Count > 0 && random.Next(2) == 0:
                GameInstance.ClientInventoryHandlers!.RequestUnEquipArmor(new() { equipIndex = random.Next(hero.EquipItems.Count), nonEquipIndex = -1 }, null);
                break;
            case 4 when Choose(hero.NonEquipItems, out var index, out _):
                GameInstance.ClientInventoryHandlers!.RequestEquipItem(hero, index, hero.EquipWeaponSet, null, null);
                break;
        }
    }

    /// <summary>
    /// Picks among the filled slots only: with slots 0 and 2 filled it gives 0 or 2. The amount
    /// runs from one to the whole stack, so a stack of seven gives 1 to 7. Without a filled slot
    /// the index is -1, the amount 0 and the result false.
    /// </summary>
    private bool Choose(IList<CharacterItem> items, out int index, out int amount)
    {
        var filled = Enumerable.Range(0, items.Count).Where(place => items[place].NotEmptySlot()).ToArray();
        index = filled.Length == 0 ? -1 : filled[random.Next(filled.Length)];
        amount = index < 0 ? 0 : random.Next(items[index].amount) + 1;
        return index >= 0;
    }

    /// <summary>
    /// Answers to storage requests only; changes of equipment pass null and aren't counted. A
    /// refused move adds nothing and isn't an error.
    /// </summary>
    private void Count<T>(Engine.Net.ResponseContext context, Engine.Net.ResponseCode code, T response) =>
        moves += code == Engine.Net.ResponseCode.Success ? 1 : 0;

    /// <summary>
    /// Adds up each kind over bag, armour, all weapon sets and storage, sorted by dataId. Three in
    /// the bag and four in the storage give the same text as seven in either, so a mere move
    /// changes nothing, while a lost or doubled item does.
    /// </summary>
    private string Count(BasePlayerCharacterEntity hero)
    {
        var hands = hero.SelectableWeaponSets.SelectMany(weapons => new[] { weapons.rightHand, weapons.leftHand });
        var all = hero.NonEquipItems.Concat(hero.EquipItems).Concat(hands).Concat(Stored).Where(item => item.NotEmptySlot());
        var sums = all.GroupBy(item => item.dataId, item => item.amount).OrderBy(kind => kind.Key);
        return $"{hero.Gold} gold, {string.Join(' ', sums.Select(kind => $"{kind.Key}*{kind.Sum()}"))}";
    }

    private void Say(string subject, string state)
    {
        if (said.TryGetValue(subject, out var before) && before == state)
            return;
        said[subject] = state;
        Console.WriteLine($"{subject}:{state}");
    }
}
