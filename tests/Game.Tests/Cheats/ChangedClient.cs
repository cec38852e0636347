/*
 * Plays a client that sends forged messages to a test server and records what goes wrong.
 * TryEverything puts both players in a situation, sends each offer and compares their Belongings
 * before and after; Flood sends at a high rate and times the frames and a victim's visits to the
 * bank. Both drive the server themselves through Pass, so nothing moves on between calls. Findings
 * come from these comparisons and from errors in the log, which Note ties to what was being done
 * at the time.
 */
using System.Diagnostics;
using System.Reflection;
using Engine.Net;

namespace Cheats;

/// <summary>
/// A client that somebody has altered sends whatever can be sent, in every situation, and again and again. Nobody else may notice, and it
/// may get nothing by it.
/// </summary>
internal sealed class ChangedClient : IDisposable
{
    private const double FrameTime = 1 / 60.0;

    public static readonly string[] Situations = ["free", "dead", "stunned", "trading", "riding", "leaving", "far away", "in a safe area"];

    // Who is in these can't even move his own things.
    private static readonly string[] bound = ["dead", "trading", "leaving"];

    // Everybody has a right to these, also the dead. That nobody gets them twice is seen to by their own tests.
    private static readonly string[] gifts =
    [
        nameof(GameNetworkingConsts.DailyRewardClaim), nameof(GameNetworkingConsts.DailyRewardBuyPass), nameof(GameNetworkingConsts.ClaimMailItems),
        nameof(GameNetworkingConsts.ClaimAllMailsItems),
    ];

    private readonly ICheatStage stage;
    private readonly Forger forger;
    private readonly NetWriter writer = new();
    private readonly Stopwatch clock = Stopwatch.StartNew();
    /// <summary>
    /// Keyed by offer or by log text, with one entry for each key.
    /// </summary>
    private readonly SortedDictionary<string, string> findings = new(StringComparer.Ordinal);
    private readonly SortedSet<string> effective = new(StringComparer.Ordinal);
    /// <summary>
    /// Where the victim stood at the start; Prepare brings both players back here.
    /// </summary>
    private Vector3 place;
    /// <summary>
    /// What is being sent now. It must be set before sending, since Note uses it to explain errors
    /// in the log.
    /// </summary>
    private string doing = "";

    public ChangedClient(ICheatStage stage, int seed)
    {
        (this.stage, forger) = (stage, new(stage.Server, seed));
        place = stage.Victim.EntityTransform.Position;
        // The event is static and holds on to this client until Dispose takes the handler off.
        Log.Written += Note;
    }

    /// <summary>Milliseconds.</summary>
    public double LongestFrame { get; private set; }

    /// <summary>Milliseconds.</summary>
    public double LongestVisit { get; private set; }

    /// <summary>Complaints.</summary>
    public int LogLines { get; private set; }

    /// <summary>What it got, did to others or broke, and by what.</summary>
    public IEnumerable<string> Findings => findings.Select(finding => $"{finding.Key}: {finding.Value}");

    public static ICheatStage Open(string side) => side == "host" ? new CheatOnHost() : new CheatOnMap();

    /// <param name="side">host or map.</param>
    /// <param name="milliseconds">For which each message is sent a thousand times a second.</param>
    public static int Run(string side, int milliseconds, int seed)
    {
        Log.ToConsole = false;
        using var stage = Open(side);
        using var client = new ChangedClient(stage, seed);
        // The run without cheating comes first, to have times to compare with.
        foreach (var isCheating in (bool[])[false, true])
        {
            client.Flood(milliseconds / 1000.0, isCheating);
            Console.WriteLine($"{(isCheating ? "a thousand messages a second" : "nobody cheats")}: {client.LongestFrame:0} ms for a frame, {client.LongestVisit:0} ms for the bank, {client.LogLines} lines in the log");
        }
        foreach (var situation in Situations)
            client.TryEverything(situation, 4);
        foreach (var finding in client.Findings)
            Console.WriteLine(finding);
        Console.WriteLine($"{client.findings.Count} findings; these moved something: {string.Join(", ", client.effective)}");
        // The count of distinct findings, so 0 means that none came up.
        return client.findings.Count;
    }

    public void Dispose() => Log.Written -= Note;

    /// <summary>Each message twice in one frame, first with mad values, then with sound ones.</summary>
    public void TryEverything(string situation, int tries)
    {
        foreach (var offer in FindOffers())
        {
            for (var i = 0; i < tries; i++)
            {
                // Of four tries, the first has mad values and the other three sound ones, which
                // get further into the server's code.
                forger.IsMad = i == 0;
                Try(offer, situation);
            }
        }
    }

    /// <summary>Each message a thousand times a second, while the victim goes to the bank.</summary>
    public void Flood(double seconds, bool isCheating)
    {
        (LongestFrame, LongestVisit) = (0, 0);
        Task<bool>? visit = null;
        var began = 0.0;
        // Without cheating there is one round with an offer that writes nothing, so only the
        // visits are timed.
        foreach (var offer in isCheating ? FindOffers() : [new("nothing", (_, _) => { })])
        {
            Prepare("free");
            doing = $"a thousand times {offer.Name}";
            var sent = 0;
            var (longest, longestVisit) = (0.0, 0.0);
            // Goes on past the time until the visit under way is over, so a slow one is measured
            // in full and none runs into the next offer.
            for (var begin = clock.Elapsed.TotalSeconds; clock.Elapsed.TotalSeconds - begin < seconds || visit is { IsCompleted: false };)
            {
                // Catches up with the clock instead of sending a fixed number for each frame: 20
                // ms after the start, 20 messages must be out. The cap stops the sending when the
                // time is over and only the visit is awaited.
                for (; isCheating && sent < 1000 * Math.Min(seconds, clock.Elapsed.TotalSeconds - begin); sent++)
                {
                    forger.IsMad = sent % 2 == 0;
                    Send(offer, 1);
                }
                // The next visit starts as soon as the last is done, so one is under way nearly
                // all the time.
                if (visit is null or { IsCompleted: true })
                    (visit, began) = (stage.VisitBank(), clock.Elapsed.TotalMilliseconds);
                longest = Math.Max(longest, Pass());
                // Counts unfinished visits too, so one that hangs already shows.
                longestVisit = Math.Max(longestVisit, clock.Elapsed.TotalMilliseconds - began);
            }
            (LongestFrame, LongestVisit) = (Math.Max(LongestFrame, longest), Math.Max(LongestVisit, longestVisit));
            if (longest > 50 || longestVisit > 1000)
                Add(offer.Name, $"a thousand times a second, the longest frame took {longest:0} ms, the visit to the bank {longestVisit:0} ms");
        }
    }

    private List<Offer> FindOffers()
    {
        // The cheater is read just below and may have been thrown out by earlier messages.
        EnsureThere();
        IEnumerable<Offer> offers =
        [
            .. Offer.OfServer(stage.Server.Server), .. Offer.Of(stage.Cheater!.Identity),
            .. Offer.Of(stage.Victim.Identity).Select(offer => offer with { Name = $"{offer.Name} for another" }),
        ];
        return [.. offers];
    }

    private void Try(Offer offer, string situation)
    {
        Prepare(situation);
        doing = $"{situation}, {offer.Name}";
        var (cheater, victim) = (stage.Cheater!, stage.Victim);
        // Taken after Prepare, so that what it provides is not mistaken for a gain.
        var (before, victims) = (new Belongings(cheater), new Belongings(victim));
        Send(offer, 2);
        // Whatever the store is asked by it belongs to it.
        for (var i = 0; i < 4 || i < 200 && IsBusy(); i++)
            Pass();
        // The server may have thrown the cheater out, which leaves nothing to compare. The next
        // Prepare brings it back.
        if (!cheater.Exists())
            return;
        var after = new Belongings(cheater);
        if (after.TellChanges(before).Length > 0)
            effective.Add(offer.Name);
        // A free player may rightly buy a thing, so only sums like worth and points count as
        // gains. One who is bound may not even get a thing in exchange, so there each kind counts
        // too.
        if (Array.IndexOf(gifts, offer.Name) < 0 && after.TellGains(before, Array.IndexOf(bound, situation) >= 0) is { Length: > 0 } gain)
            Add(offer.Name, $"{situation}, {gain}");
        if (new Belongings(victim).TellChanges(victims) is { Length: > 0 } harm)
            Add(offer.Name, $"{situation}, another has {harm}");
    }

    /// <summary>
    /// True while the server still works on something for the cheater's link. Without a cheater or
    /// a link it is false, so Try doesn't wait for one who is gone.
    /// </summary>
    private bool IsBusy() => stage.Cheater is { } cheater && stage.Server.Server.TryGetLink(cheater.ConnectionId, out var link) && link.OpenWork > 0;

    /// <summary>
    /// Writes the message once and sends the same bytes as often as asked, with no frame between,
    /// so that repeats reach the server together. An offer that writes nothing is not sent.
    /// </summary>
    private void Send(Offer offer, int times)
    {
        writer.Reset();
        offer.Write(writer, forger);
        for (var i = 0; i < times && writer.Length > 0; i++)
            stage.Cheat.SendPacket(writer);
    }

    // One frame of the server; how long it worked.
    private double Pass()
    {
        // Called before and after the step but outside the measured span, so only the server's own
        // work counts.
        stage.Live();
        var began = OwnTime.Milliseconds;
        MainLoop.Step(FrameTime);
        var took = OwnTime.Milliseconds - began;
        stage.Live();
        // Sleeps 1 to 4 ms, less than a real frame: after 2 ms of work about 15 would be left, but
        // it sleeps 4. The game's time thus runs faster than the clock, yet other threads get
        // their turn.
        Thread.Sleep((int)Math.Clamp(FrameTime * 1000 - took, 1, 4));
        return took;
    }

    private void EnsureThere()
    {
        if (!stage.Cheat.IsConnected || stage.Cheater is null)
            stage.Return();
    }

    /// <summary>
    /// First undoes what earlier situations and messages left behind, then fills the cheater's
    /// bags, and only then sets up the situation, so that nothing resets it. "free" needs no case,
    /// and the safe area is set in the loop, for both players.
    /// </summary>
    private void Prepare(string situation)
    {
        EnsureThere();
        var (cheater, victim) = (stage.Cheater!, stage.Victim);
        foreach (var player in (BasePlayerCharacterEntity[])[cheater, victim])
        {
            player.IsWarping = false;
            if (player.PassengingVehicleEntity is not null)
                player.ExitVehicle();
            if (player.IsDealing)
                Order(player.Dealing, "ServerCancelDealing");
            // Buffs go first, as the highest health read next may depend on them.
            player.Buffs.Clear();
            player.CurrentHp = player.GetCaches().MaxHp;
            player.IsInSafeArea = situation == "in a safe area";
            // Small steps are let be; only one who is more than 3 away is brought back, as after
            // "far away".
            if (Vector3.Distance(player.EntityTransform.Position, place) > 3)
                player.Teleport(place, Quaternion.Identity, true);
        }
        Provide(cheater);
        switch (situation)
        {
            case "dead":
                cheater.CurrentHp = 0;
                break;
            case "stunned":
                var stun = GameInstance.StatusEffects.Values.First(effect => effect.Id == "Stun");
                cheater.ApplyBuff(stun.DataId, BuffType.StatusEffect, 10, EntityInfo.Empty, null);
                break;
            case "trading":
                // The request must come before the answer, since the victim can accept only what
                // was asked.
                Order(cheater.Dealing, "ServerSendDealingRequest", victim.ObjectId);
                Order(victim.Dealing, "ServerAcceptDealingRequest");
                break;
            case "riding":
                cheater.Mount(GameInstance.VehicleEntities.Values.First());
                break;
            case "leaving":
                cheater.IsWarping = true;
                break;
            case "far away":
                // About 212 away from the victim, as 150 is added along two axes.
                cheater.Teleport(place + new Vector3(150, 0, 150), Quaternion.Identity, true);
                break;
        }
    }

    // Some of each kind of thing, and of all that can be spent.
    private static void Provide(BasePlayerCharacterEntity player)
    {
        // Refills only when the bags hold 10 or fewer things, or 30 or more, or the gold is down
        // to 1000, so most tries skip the work.
        if (player.NonEquipItems.Count(item => item.NotEmptySlot()) is > 10 and < 30 && player.Gold > 1000)
            return;
        player.StorageItems = [CharacterItem.Create(GameInstance.Items.Values.OfType<PotionItem>().First(), 1, 5)];
        // One thing for each class of item, three of it or as many as a stack holds.
        player.NonEquipItems = [.. GameInstance.Items.Values.GroupBy(item => item.GetType())
            .Select(kind => CharacterItem.Create(kind.First(), 1, Math.Min(3, kind.First().MaxStack)))];
        (player.Gold, player.UserCash, player.StatPoint, player.SkillPoint) = (1_000_000, 1000, 5, 5);
        // The caches were made from the old things and must follow the new ones.
        player.ForceMakeCaches();
    }

    /// <summary>
    /// Calls the server's side of a trade directly by name, even if it is not public, so no message
    /// is needed. The name is not checked by the compiler: after a renaming this throws when run.
    /// </summary>
    private static void Order(PlayerCharacterDealingComponent dealing, string order, params object[] arguments) =>
        dealing.GetType().GetMethod(order, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.Invoke(dealing, arguments);

    /// <summary>
    /// Keeps the first finding of a key and drops later ones, so an offer that fails in five
    /// situations counts once, under the first.
    /// </summary>
    private void Add(string key, string what) => findings.TryAdd(key, what);

    private void Note(LogLine line)
    {
        if (line.Kind > Engine.LogKind.Info)
            LogLines++;
        // The text is the key and the action the value, so an error that comes a thousand times is
        // one finding. Line ends are taken out to keep it on one line.
        if (line.Kind > Engine.LogKind.Error)
            Add(line.Text.ReplaceLineEndings(" "), doing);
    }
}
