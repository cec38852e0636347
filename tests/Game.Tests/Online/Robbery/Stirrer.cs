/*
 * Drives random play on the frames of a map server and keeps a file of notes named after its
 * process id. OnFrame first compares the players with those of the frame before and notes who came
 * and who left, then picks two at random and sets deeds going for them. The deeds for bargains and
 * chests share its random source and its writer. Notes of three words, with id, timestamp and came
 * or left, tell of stays, and notes of one word tell of deeds, which is the form Whereabouts
 * reads.
 */
using System.Diagnostics;
using Torvane.MMO;

namespace Online;

/// <summary>
/// In a map server: makes players trade, buy, help their guild, use chests, write letters with things in them and go through the portal, all
/// the while. It notes when each came and left.
/// </summary>
public sealed partial class Stirrer : Component
{
    /// <summary>Where the notes go. Whoever sets it in a server's environment gets one of these in each map.</summary>
    public const string Variable = "BREVANT_TEST_NOTES";

    private readonly Random random = new();
    private readonly HashSet<string> present = [];
    /// <summary>
    /// AutoFlush passes each note on to the system at once, so those already written outlast a kill
    /// of the process.
    /// </summary>
    private readonly StreamWriter notes = new(Path.Combine(Environment.GetEnvironmentVariable(Variable)!, $"{Environment.ProcessId}")) { AutoFlush = true };
    private double nextWarp;

    private static DatabaseNetworkManager Database => MMOServerInstance.Singleton!.databaseNetworkManager!;

    protected override void OnFrame()
    {
        // Somebody who is warping is no longer counted as present, so his departure is noted
        // before he arrives elsewhere.
        var players = Scenes.FindAll<BasePlayerCharacterEntity>().Where(player => player is { IsWarping: false, Id.Length: > 0 }).ToArray();
        // This has to be asked before Note, which replaces the set of those present. In a frame
        // with a newcomer nobody is made to act.
        var isNew = players.Any(player => !present.Contains(player.Id));
        Note(players);
        foreach (var player in players)
            player.IsImmune = true;
        if (players.Length == 0 || isNew)
            return;
        // Both picks are made from all players, so they may be the same one. Then only the trade
        // is left out.
        var (one, other) = (random.GetItems(players, 1)[0], random.GetItems(players, 1)[0]);
        if (one != other)
            Trade(one, other);
        if (random.Next(10) == 0)
            PutUpChest(one);
        UseChest(other);
        if (random.Next(10) == 0)
            Post(one, other.UserId).Forget();
        if (random.Next(10) == 0)
            Buy(other);
        if (random.Next(10) == 0)
            GiveBack(one);
        if (random.Next(20) == 0)
            HelpGuild(other).Forget();
        if (Time.RealNow < nextWarp)
            return;
        // The next warp is due in less than a second, and one player goes at a time.
        nextWarp = Time.RealNow + random.NextDouble();
        Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).EnterWarp(other);
    }

    protected override void OnDestroyed() => notes.Dispose();

    private void Note(BasePlayerCharacterEntity[] players)
    {
        var now = players.Select(player => player.Id).ToHashSet();
        foreach (var id in now.Except(present))
            notes.WriteLine($"{id} {Stopwatch.GetTimestamp()} came");
        foreach (var id in present.Except(now).ToArray())
            notes.WriteLine($"{id} {Stopwatch.GetTimestamp()} left");
        present.Clear();
        present.UnionWith(now);
    }

    private void Trade(BasePlayerCharacterEntity one, BasePlayerCharacterEntity other)
    {
        one.Dealing.CallServerSendDealingRequest(other.ObjectId);
        other.Dealing.CallServerAcceptDealingRequest();
        foreach (var side in (BasePlayerCharacterEntity[])[one, other])
        {
            // At most a quarter is offered: with 100 gold 0 to 25, with 3 gold nothing.
            side.Dealing.CallServerSetDealingGold(random.Next(side.Gold / 4 + 1));
            if (PickItem(side) is >= 0 and var index)
                side.Dealing.CallServerSetDealingItem(side.NonEquipItems[index].id, random.Next(side.NonEquipItems[index].amount) + 1);
        }
        // Both sides lock what they offer before either confirms, and the state is read only after
        // the second confirmation.
        one.Dealing.CallServerLockDealing();
        other.Dealing.CallServerLockDealing();
        one.Dealing.CallServerConfirmDealing();
        other.Dealing.CallServerConfirmDealing();
        if (one.Dealing.DealingState == DealingState.None)
            notes.WriteLine("traded");
        else
            one.Dealing.CallServerCancelDealing();
    }

    private async Task Post(BasePlayerCharacterEntity sender, string receiverId)
    {
        // The gift is chosen only when Exchange takes it. The variable stands outside so that the
        // letter and the putting back use the very item that was taken.
        var gift = new CharacterItem();
        var (isKept, _) = await BaseGameNetworkManager.Singleton!.Exchange(
            sender,
            () =>
            {
                if (PickItem(sender) is not (>= 0 and var index))
                    return false;
                gift = sender.NonEquipItems[index].Clone();
                gift.amount = 1;
                return sender.TakeOutItemsByIndex(index, 1, false);
            },
            () => Database.SendMailAsync(new() { ReceiverId = receiverId, Mail = new() { Items = { gift } } }),
            () => sender.IncreaseItems(gift));
        if (isKept)
            notes.WriteLine("posted");
    }

    private int PickItem(BasePlayerCharacterEntity player)
    {
        // With three slots this gives -1, 0, 1 or 2, and with an empty bag always -1. An empty
        // slot also becomes -1, so callers need only one check.
        var index = random.Next(player.NonEquipItems.Count + 1) - 1;
        return index >= 0 && player.NonEquipItems[index].NotEmptySlot() ? index : -1;
    }
}
