/*
 * Plays a list of fights many times over and prints a table of how they went for Ada alone, Bob
 * alone and both. Ada is steered here, step by step, while Bob is a guest in a process of his own
 * who is only told what to do. The constructor founds the party once, and all fights use the same
 * two people and the same lane. For each line Run lets them grow, and Fight then prepares, plays
 * and clears away every bout.
 */
namespace Play;

/// <summary>A guardian and a hunter meet foes who haven't seen them, each alone and then together: is it still a fight?</summary>
internal sealed class Pairs : TogetherTest
{
    private const double LongestFight = 150;
    private const float BetweenFoes = 3.5f;
    /// <summary>
    /// Whoever sits out a fight is put this far behind the lane.
    /// </summary>
    private const float OutOfSight = 120;

    /// <summary>
    /// Sorted by level, because Grow can only raise it. Each foe is a name and its own level, taken
    /// apart in Fight.
    /// </summary>
    private static readonly (int Level, string Foes)[] fights =
    [
        (1, "Wolf 1"), (1, "Deer 2"), (2, "Wolf 2"), (2, "Wolf 2, Wolf 2"), (3, "Wolf 3"), (3, "Wolf 3, Wolf 3"), (3, "Wolf 3, Wolf 3, Wolf 3, Wolf 3"), (3, "CampGuard 3, CampGuard 3"), (4, "Otto 4"), (4, "CampGuard 4, CampGuard 5, CampArcher 5"), (5, "Wolf 5, Wolf 5"), (5, "CampGuard 5, CampGuard 5"), (5, "CampGuard 5, CampGuard 5, CampArcher 5, CampGuard 5"),
        (6, "Bear 6"), (6, "Wolf 6, Wolf 6"), (6, "Wolf 5, Wolf 5, Wolf 6, Wolf 6, Wolf 6"), (9, "CampChief 12"),
    ];

    /// <summary>
    /// The fighter gets this list once, while it is empty, so Fight clears and refills it and never
    /// makes a new one.
    /// </summary>
    private readonly List<BaseMonsterCharacterEntity> foes = [];
    private readonly Fighter fighter;
    private readonly GuestProcess bob;
    private readonly Vector3 stand;
    private readonly Vector3 ahead;

    private Pairs()
    {
        Host();
        TakeControls();
        EndBeasts();
        bob = Invite("Hunter", "Bob");
        // After Bob has come in, so that his mark of being in a safe area is taken away, too.
        EndSafeAreas();
        GameInstance.ClientPartyHandlers!.RequestCreateParty(new() { shareExp = true, shareItem = true }, null);
        // The invitation needs a party to invite to, so each request is waited for before the
        // next.
        Until(() => Hero.PartyId > 0, "she founds no party");
        GameInstance.ClientPartyHandlers.RequestSendPartyInvitation(new() { inviteeId = bob.Character!.Id }, null);
        bob.Tell("join them");
        Until(() => bob.Character.PartyId > 0, "he doesn't join");
        fighter = new Fighter(foes, isArcher: false);
        (stand, ahead) = Lane.Find(21, isWide: true);
    }

    /// <param name="against">Only whoever has it in his name.</param>
    public static int Run(int times, Manner manner, string against)
    {
        Log.ToConsole = false;
        using var game = new Pairs();
        Console.WriteLine($"Of {times} fights won, seconds, health that each lost, blows that each foe took, heavy blows that each began, the worst that Ada took; Ada alone | Bob alone | both");
        foreach (var (level, foes) in fights.Where(fight => fight.Foes.Contains(against)))
        {
            game.Grow(level);
            Console.WriteLine($"level {level}: {game.Fight(foes, times, manner, true, false)} | {game.Fight(foes, times, manner, false, true)} | {game.Fight(foes, times, manner, true, true)}, against {foes}");
        }
        return 0;
    }

    /// <summary>
    /// Plays the same fight a number of times and gives averages as one cell of the table. A bout
    /// ends when all who take part are dead, all foes are dead, or the time is up; only dead foes
    /// make it a win.
    /// </summary>
    private string Fight(string opponents, int times, Manner manner, bool hasAda, bool hasBob)
    {
        var (won, seconds, lost, lostByBob) = (0, 0.0, 0f, 0f);
        var (frames, atHand, afterAda, afterBob) = (0, 0, 0, 0);
        var tally = new BoutTally();
        BasePlayerCharacterEntity[] friends = hasAda && hasBob ? [Hero, bob.Character!] : [hasAda ? Hero : bob.Character!];
        for (var i = 0; i < times; i++)
        {
            Prepare(hasAda, hasBob);
            foreach (var foe in opponents.Split(", "))
                Release(foe.Split(' ')[0], int.Parse(foe.Split(' ')[1]));
            // A random wait, so that the bouts don't all begin at the same moment of what the foes
            // are doing.
            Step(SharedRandom.Range(1, 25));
            if (hasBob)
                bob.Tell($"bout {manner}");
            var begun = Time.Now;
            while (friends.Any(friend => !friend.IsDead()) && foes.Any(foe => !foe.IsDead()) && Time.Now - begun < LongestFight)
            {
                if (hasAda && !Hero.IsDead())
                    fighter.Act(manner);
                Step();
                tally.Watch(Hero, foes);
                frames++;
                // Counts frames, not foes: one living foe within reach is enough. The two sums
                // below count foes, and divided by the frames they give how many were after each
                // on average.
                atHand += foes.Exists(foe => !foe.IsDead() && Fighter.DistanceTo(foe) < Fighter.ArmsLength) ? 1 : 0;
                afterAda += foes.Count(foe => !foe.IsDead() && foe.GetTargetEntity() == Hero);
                afterBob += foes.Count(foe => !foe.IsDead() && foe.GetTargetEntity() == bob.Character);
            }
            fighter.Rest();
            bob.Tell("stand still");
            // Must come before the list is cleared, as an empty list would count as a win.
            won += foes.TrueForAll(foe => foe.IsDead()) ? 1 : 0;
            seconds += Time.Now - begun;
            // The share of health that is gone: with 30 left of 120 it is 0.75.
            lost += 1 - (float)Hero.CurrentHp / Hero.MaxHp;
            lostByBob += 1 - (float)bob.Character!.CurrentHp / bob.Character.MaxHp;
            foes.ForEach(foe => foe.NetworkDestroy());
            foes.Clear();
        }
        // Whole numbers here: 45 of 600 frames are shown as 7 %.
        var company = hasAda && hasBob ? $", {(float)afterAda / frames:0.0} after Ada, {(float)afterBob / frames:0.0} after Bob, one within her reach for {atHand * 100 / frames} %" : "";
        return $"{won,2} won, {seconds / times,3:0} s, {lost / times * 100,3:0} % {lostByBob / times * 100,3:0} %, {tally}{company}";
    }

    /// <summary>
    /// The dead rise first, as both are needed alive to be placed. Healing comes last, after the
    /// time in which they settle, so that the bout begins at full health.
    /// </summary>
    private void Prepare(bool hasAda, bool hasBob)
    {
        if (Hero.IsDead())
            GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
        if (bob.Character!.IsDead())
            bob.Tell("respawn");
        Until(() => !Hero.IsDead() && !bob.Character.IsDead(), "nobody rises");
        bob.Tell("stand still");
        Step(40);
        Prepare(Hero, "Guardian", stand - ahead * (hasAda ? 0 : OutOfSight));
        Prepare(bob.Character!, "Hunter", stand - ahead * (hasBob ? 2 : OutOfSight) + Vector3.Cross(ahead, Vector3.UnitY) * 2);
        Step(80);
        UsualThings.Restore(Hero);
        UsualThings.Restore(bob.Character!);

        // Within this method the name means this function, so the calls above end up here.
        void Prepare(BasePlayerCharacterEntity friend, string className, Vector3 place)
        {
            friend.Teleport(place, Angles.LookRotation(ahead), false);
            UsualThings.Renew(friend, className);
        }
    }

    // At home, and not all in a row.
    private void Release(string beast, int level)
    {
        var aside = Vector3.Cross(ahead, Vector3.UnitY);
        // Foes stand in two rows on alternating sides. The first is 14 ahead in the middle, the
        // second 17.5 ahead and 3.5 to one side, the third 14 ahead and 3.5 to the other, the
        // fourth 17.5 and 7. It goes by the count, so the foe is added only afterwards. It gets no
        // target and has yet to notice them.
        var place = stand + ahead * (14 + foes.Count % 2 * BetweenFoes) + aside * (BetweenFoes * ((foes.Count + 1) / 2) * (foes.Count % 2 * 2 - 1));
        var monster = Put(beast, place, Angles.LookRotation(-ahead));
        monster.SetSpawnPosition(place);
        monster.Level = level;
        monster.InitStats();
        foes.Add(monster);
    }

    private void Grow(int level)
    {
        foreach (var (friend, className) in ((BasePlayerCharacterEntity, string)[])[(Hero, "Guardian"), (bob.Character!, "Hunter")])
        {
            // Kept from before the rise, since Wear needs both the old level and the new one.
            var before = friend.Level;
            while (friend.Level < level)
                friend.RewardExp(friend.GetNextLevelExp() - friend.Exp, 1, RewardGivenType.None, 1, 1);
            friend.IncreaseCurrency(GameInstance.HuntingPointCurrency, 20);
            UsualThings.Wear(friend, className, before, level);
        }
        // Bob spends his points in his own process; the 250 steps give him time for it while Ada
        // spends hers here.
        bob.Tell("grow");
        for (var i = 0; i < 250; i++, Step())
            AutomaticPlayer.SpendPoints();
    }
}
