namespace Play;

/// <summary>Two friends of one level fight each other: how long it lasts, and how much of that each can do something.</summary>
internal sealed class Duels : TogetherTest
{
    private const double Frame = 1 / 20.0;
    private const double LongestFight = 190;
    private const double Chance = 1; // less between two dazes is none

    private static readonly (string Ada, string Bob)[] pairs = [("Guardian", "Guardian"), ("Guardian", "Hunter"), ("Hunter", "Hunter")];

    private readonly string[] classes;
    private readonly GuestProcess bob;
    private readonly int level;
    private readonly Vector3 stand;
    private readonly Vector3 ahead;

    private Duels(string ofAda, string ofBob, int level)
    {
        (classes, this.level) = ([ofAda, ofBob], level);
        Host(ofAda);
        TakeControls();
        EndBeasts();
        bob = Invite(ofBob, "Bob");
        EndSafeAreas();
        (stand, ahead) = Lane.Find(21, isWide: true);
        Grow();
    }

    private BasePlayerCharacterEntity Bob => bob.Character!;

    /// <param name="pair">Only these two classes; empty for all.</param>
    public static int Run(int times, int level, string[] pair)
    {
        Log.ToConsole = false;
        foreach (var (ofAda, ofBob) in pairs.Where(both => pair is [] || pair is [var one, var other] && both == (one, other)))
        {
            using var game = new Duels(ofAda, ofBob, level);
            Console.WriteLine($"{ofAda} and {ofBob}, level {level}:");
            for (var i = 0; i < times; i++)
                Console.WriteLine($"  {game.Fight(0.3f + 0.7f * i / times)}");
        }
        return 0;
    }

    private string Fight(float lifeOfAda)
    {
        Prepare();
        Hero.CurrentHp = (int)(Hero.MaxHp * lifeOfAda);
        Hero.Dueling.CallServerSendDuelingRequest(Bob.ObjectId);
        bob.Tell("accept");
        Until(() => Hero.Dueling.IsDueling, "no duel begins");
        bob.Tell("duel");
        Until(() => Hero.Dueling.DuelingStarted, "the count-down doesn't end");
        var start = $"{Vector3.Distance(Hero.EntityTransform.Position, Bob.EntityTransform.Position):0.0} m apart with {Hero.HpRate:0%} and {Bob.HpRate:0%}";
        using var ada = new Wounds(Hero);
        using var ofBob = new Wounds(Bob);
        var begun = Time.Now;
        while (!Hero.IsDead() && !Bob.IsDead() && Hero.Dueling.IsDueling && Time.Now - begun < LongestFight)
        {
            Fighter.Duel(Bob);
            Step(1, Frame);
            ada.Watch();
            ofBob.Watch();
        }
        var winner = Hero.IsDead() ? "Bob" : Bob.IsDead() ? "Ada" : "nobody";
        return $"{Time.Now - begun,5:0.0} s, won by {winner} with {MathF.Max(Hero.HpRate, Bob.HpRate):0%}; {start}; Ada {ada}; Bob {ofBob}";
    }

    private void Prepare()
    {
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).ClearTarget(false);
        bob.Tell("stand still");
        if (Hero.IsDead())
            GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
        if (Bob.IsDead())
            bob.Tell("respawn");
        Until(() => !Hero.IsDead() && !Bob.IsDead(), "nobody rises");
        bob.Tell("stand still");
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Bob.Teleport(stand + ahead * 1.5f, Angles.LookRotation(-ahead), false);
        UsualThings.Renew(Hero, classes[0]);
        UsualThings.Renew(Bob, classes[1]);
        Step(100);
        UsualThings.Restore(Hero);
        UsualThings.Restore(Bob);
    }

    private void Grow()
    {
        foreach (var (friend, className) in ((BasePlayerCharacterEntity, string)[])[(Hero, classes[0]), (Bob, classes[1])])
        {
            while (friend.Level < level)
                friend.RewardExp(friend.GetNextLevelExp() - friend.Exp, 1, RewardGivenType.None, 1, 1);
            friend.IncreaseCurrency(GameInstance.HuntingPointCurrency, 20);
            UsualThings.Wear(friend, className, 1, level);
        }
        bob.Tell("grow");
        for (var i = 0; i < 250; i++, Step())
            AutomaticPlayer.SpendPoints();
    }

    private sealed class Wounds : IDisposable
    {
        private readonly BasePlayerCharacterEntity player;
        private double dazed;
        private double row;
        private double longest;
        private double free = Chance;
        private (int Count, int Damage) plain;
        private (int Count, int Damage) skilled;
        private float worst;

        public Wounds(BasePlayerCharacterEntity player)
        {
            this.player = player;
            player.onReceivedDamage += Count;
        }

        public void Dispose() => player.onReceivedDamage -= Count;

        public void Watch()
        {
            if (!player.IsStunned)
            {
                free += Frame;
                return;
            }
            row = free >= Chance ? Frame : row + Frame;
            (free, dazed, longest) = (0, dazed + Frame, Math.Max(longest, row));
        }

        public override string ToString() =>
            $"took {Tell(plain)} from {plain.Count} plain blows and {Tell(skilled)} from {skilled.Count} of skills, the worst {worst:0%}, dazed for {dazed:0.0} s, {longest:0.0} in a row";

        private string Tell((int Count, int Damage) blows) => $"{(float)blows.Damage / player.MaxHp:0%}";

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
            ref var blows = ref skill is null && !isDamageOverTime ? ref plain : ref skilled;
            blows = (blows.Count + (damage > 0 ? 1 : 0), blows.Damage + damage);
            worst = MathF.Max(worst, (float)damage / player.MaxHp);
        }
    }
}
