/*
 * Plays series of duels between a host's and a guest's character and prints how each went, with a
 * summary for each pair of classes and level. Run makes one game per pair, grows both characters
 * to each level and repeats Fight at changing distances. Fight places and refreshes them, waits
 * for the countdown and steps the game frame by frame; the host is steered from here, the guest in
 * his own process. Both are watched on the host, where Wounds adds up what each suffers.
 */
namespace Play;

/// <summary>Two friends of one level fight each other: how long it lasts, and how much of that each can do something.</summary>
internal sealed class Duels : TogetherTest
{
    private const double Frame = 1 / 20.0;
    private const double LongestFight = 190;
    private const double Chance = 1; // less between two dazes is none
    private const float Middle = 10; // of the lane

    private static readonly (string Ada, string Bob)[] pairs = [("Guardian", "Guardian"), ("Guardian", "Hunter"), ("Hunter", "Hunter")];

    // From where they agree to fight.
    private static readonly float[] distances = [1.5f, 6, 11.5f];

    private readonly string[] classes;
    private readonly GuestProcess bob;
    private readonly Vector3 stand;
    private readonly Vector3 ahead;

    /// <summary>
    /// Grow hands it to UsualThings.Wear together with the new level, so it may change only after
    /// both friends are dressed.
    /// </summary>
    private int level = 1;

    private Duels(string ofAda, string ofBob)
    {
        classes = [ofAda, ofBob];
        Host(ofAda);
        TakeControls();
        EndBeasts();
        bob = Invite(ofBob, "Bob");
        EndSafeAreas();
        (stand, ahead) = Lane.Find(21, isWide: true);
    }

    private BasePlayerCharacterEntity Bob => bob.Character!;

    /// <param name="levels">From the lowest up.</param>
    /// <param name="pair">Only these two classes; empty for all.</param>
    public static int Run(int times, int[] levels, string[] pair)
    {
        Log.ToConsole = false;
        // Two names make one pair; any other number of them means all three pairings.
        foreach (var (ofAda, ofBob) in pair is [var one, var other] ? [(one, other)] : pairs)
        {
            using var game = new Duels(ofAda, ofBob);
            foreach (var level in levels)
            {
                game.Grow(level);
                Console.WriteLine($"{ofAda} and {ofBob}, level {level}, with {Hero.MaxHp} and {game.Bob.MaxHp} life:");
                var fights = new List<Outcome>();
                // The distances take turns: four fights begin at 1.5, 6, 11.5 and 1.5 m.
                for (var i = 0; i < times; i++)
                    fights.Add(game.Fight(distances[i % distances.Length]));
                Console.WriteLine($"  {Sum(fights)}");
            }
        }
        return 0;
    }

    private static string Sum(List<Outcome> fights)
    {
        // Sorted, so that the ends are the shortest and the longest fight. The one in the middle
        // is the third of 5, and also the third of 4. There must be at least one fight.
        var lengths = fights.Select(fight => fight.Seconds).Order().ToArray();
        return $"Ada won {fights.Count(fight => fight.Lead > 0)} of {fights.Count}, Bob {fights.Count(fight => fight.Lead < 0)}, "
            + $"in {lengths[0]:0} to {lengths[^1]:0} s, half of them in {lengths[lengths.Length / 2]:0}; "
            + $"at the end Ada was {fights.Average(fight => fight.Lead):0%} of a life ahead";
    }

    private Outcome Fight(float apart)
    {
        Prepare(apart);
        Hero.Dueling.CallServerSendDuelingRequest(Bob.ObjectId);
        bob.Tell("accept");
        Until(() => Hero.Dueling.IsDueling, "no duel begins");
        bob.Tell("duel");
        // Agreeing only opens the countdown; time and wounds are counted from its end.
        while (!Hero.Dueling.DuelingStarted)
            Step(1, Frame);
        var start = $"{Vector3.Distance(Hero.EntityTransform.Position, Bob.EntityTransform.Position):0.0} m apart";
        // Both listen until Fight returns, so nothing that Prepare does between two fights is
        // counted.
        using var ada = new Wounds(Hero);
        using var ofBob = new Wounds(Bob);
        var begun = Time.Now;
        var left = 0f;
        // The fight is over when either is dead, when the duel has ended in another way, or after
        // 190 s of game time.
        while (!Hero.IsDead() && !Bob.IsDead() && Hero.Dueling.IsDueling && Time.Now - begun < LongestFight)
        {
            left = MathF.Max(Hero.HpRate, Bob.HpRate); // as soon as it is over he has all of it back
            Fighter.Duel(Bob);
            Step(1, Frame);
            ada.Watch();
            ofBob.Watch();
        }
        var winner = Hero.IsDead() ? "Bob" : Bob.IsDead() ? "Ada" : "nobody";
        Console.WriteLine($"  {Time.Now - begun,5:0.0} s, won by {winner} with {left:0%}; {start}; Ada {ada}; Bob {ofBob}");
        // If Bob dies while Ada has 40% the lead is 0.4, the other way round -0.4, and without a
        // death 0. If both are dead it counts as Bob's victory, since Ada's death is asked for
        // first.
        return new(Hero.IsDead() ? -left : Bob.IsDead() ? left : 0, Time.Now - begun);
    }

    private void Prepare(float apart)
    {
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).ClearTarget(false);
        bob.Tell("stand still");
        if (Hero.IsDead())
            GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
        if (Bob.IsDead())
            bob.Tell("respawn");
        Until(() => !Hero.IsDead() && !Bob.IsDead(), "nobody rises");
        // Said again because the order to rise may have come after the first one.
        bob.Tell("stand still");
        // Both stand evenly about the middle, face to face: 6 m apart means 7 and 13 m along the
        // lane.
        Hero.Teleport(stand + ahead * (Middle - apart / 2), Angles.LookRotation(ahead), false);
        Bob.Teleport(stand + ahead * (Middle + apart / 2), Angles.LookRotation(-ahead), false);
        UsualThings.Renew(Hero, classes[0]);
        UsualThings.Renew(Bob, classes[1]);
        Step(20);
        // Comes after the 20 steps, so that what happens during them isn't carried into the fight.
        UsualThings.Restore(Hero);
        UsualThings.Restore(Bob);
    }

    private void Grow(int toLevel)
    {
        foreach (var (friend, className) in ((BasePlayerCharacterEntity, string)[])[(Hero, classes[0]), (Bob, classes[1])])
        {
            // Each turn gives just the experience that is missing to the next level. Nobody ever
            // loses a level here, which is why Run needs its levels in rising order.
            while (friend.Level < toLevel)
                friend.RewardExp(friend.GetNextLevelExp() - friend.Exp, 1, RewardGivenType.None, 1, 1);
            if (level == 1)
                friend.IncreaseCurrency(GameInstance.HuntingPointCurrency, 20);
            UsualThings.Wear(friend, className, level, toLevel);
        }
        level = toLevel;
        bob.Tell("grow");
        // The game takes a step after each attempt to spend points, and the guest has the same 250
        // steps to carry out his order.
        for (var i = 0; i < 250; i++, Step())
            AutomaticPlayer.SpendPoints();
    }

    /// <param name="Lead">What Ada has left of her life, or the opposite of what Bob has; 0 if nobody has won.</param>
    private readonly record struct Outcome(float Lead, double Seconds);

    private sealed class Wounds : IDisposable
    {
        private readonly BasePlayerCharacterEntity player;
        private double dazed;
        private double row;
        private double longest;
        /// <summary>
        /// Starts full, so that the first daze opens a new row.
        /// </summary>
        private double free = Chance;
        private readonly SortedDictionary<string, (int Count, int Damage)> blows = [];
        private float worst;

        public Wounds(BasePlayerCharacterEntity player)
        {
            this.player = player;
            player.onReceivedDamage += Count;
        }

        public void Dispose() => player.onReceivedDamage -= Count;

        /// <summary>
        /// Has to be called once after each step of Frame, since it counts calls and not time. A
        /// daze after 0.5 s of freedom continues the row before it; after 1.5 s a new row begins at
        /// 0.05 s.
        /// </summary>
        public void Watch()
        {
            if (!player.IsStunned)
            {
                free += Frame;
                return;
            }
            // Must read free before the next line sets it to 0.
            row = free >= Chance ? Frame : row + Frame;
            (free, dazed, longest) = (0, dazed + Frame, Math.Max(longest, row));
        }

        public override string ToString() =>
            $"took {string.Join(", ", blows.Select(kind => $"{(float)kind.Value.Damage / player.MaxHp:0%} from {kind.Value.Count} {kind.Key}"))}, the worst {worst:0%}, "
            + $"dazed for {dazed:0.0} s, {longest:0.0} in a row";

        private void Count(
            HitBoxPosition position,
            Vector3 fromPosition,
            IGameEntity? attacker,
            CombatAmountType type,
            int damage,
            CharacterItem? weapon,
            BaseSkill? skill,
            int skillLevel,
            CharacterBuff? buff,
            bool isDamageOverTime)
        {
            // Damage over time counts as poison whatever skill it came from; a hit without a skill
            // is plain.
            var kind = isDamageOverTime ? "poison" : skill?.Id ?? "plain";
            var sum = blows.GetValueOrDefault(kind);
            // A hit without damage is entered under its kind but doesn't raise the number of
            // blows.
            blows[kind] = (sum.Count + (damage > 0 ? 1 : 0), sum.Damage + damage);
            worst = MathF.Max(worst, (float)damage / player.MaxHp);
        }
    }
}
