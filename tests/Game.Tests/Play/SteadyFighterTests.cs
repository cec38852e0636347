/*
 * Makes a hero fight one beast after another while chance deeds interrupt him, and writes down
 * when he stands idle longer than LongestPause although he could attack. Fight prepares the hero
 * and draws the deeds, Meet sets up a fresh foe, Do carries out one deed, and Watch steps the
 * frames and hands each to Note and NoteWalk. These two keep an open pause or walk in fields from
 * frame to frame and judge it when it ends. The theory wants no pauses; Run prints them for trials
 * of chosen length and seed.
 */
using Engine.Devices;

namespace Play;

/// <summary>Whoever holds the attack, or stands before whom he fights, never stops striking or shooting, whatever comes between.</summary>
public sealed class SteadyFighterTests : PlayTest
{
    private const double LongestPause = 0.35;
    private const double Frame = 1 / 60.0;
    /// <summary>
    /// Also the mark of an archer: near equals Reach for the Hunter and is 4.5 for the Guardian,
    /// and Note and NoteWalk tell the two apart by that.
    /// </summary>
    private const float Reach = 20;

    private static readonly Key[] steering = [Key.W, Key.A, Key.S, Key.D];
    private static readonly string[] beasts = ["Wolf", "CampGuard", "Bear", "CampArcher"];

    /// <summary>
    /// What each class may do, drawn with equal chance. The name of a skill makes him use it, "runs
    /// out of arrows" takes his arrows, and any other name is only a word for the report beside the
    /// steering key, if there is one.
    /// </summary>
    private static readonly Dictionary<string, (string Deed, Key? Steering)[]> deeds = new()
    {
        ["Guardian"] =
        [
            ("strikes", null), ("Strike", null), ("StunningBlow", null), ("Sweep", null), ("DodgeRoll", null), ("steps aside", Key.A), ("backs off", Key.S), ("Sweep", Key.D),
            ("DodgeRoll", Key.A),
        ],
        ["Hunter"] =
        [
            ("shoots", null), ("PowerShot", null), ("LegShot", null), ("HealingLight", null), ("DodgeRoll", null), ("steps aside", Key.A), ("steps aside", Key.D), ("backs off", Key.S),
            ("PowerShot", Key.A), ("DodgeRoll", Key.S), ("runs out of arrows", null),
        ],
    };

    private readonly List<string> pauses = [];
    private readonly List<string> walks = [];
    private (float Distance, Vector3 Place)? walksFrom;
    private Random random = new(1);
    private BaseMonsterCharacterEntity foe = null!;
    /// <summary>
    /// Means something only while idleAfter isn't null.
    /// </summary>
    private double idleSince;
    private string? idleAfter;
    private int blows;
    private float distance;
    private float near;

    /// <summary>By hand it looks at each frame of some hundred deeds, and tells whenever somebody stood idle.</summary>
    public static int Run(string className, int deeds, int seed)
    {
        Log.ToConsole = false;
        foreach (var isHeld in (bool[])[true, false])
        {
            using var trial = new SteadyFighterTests();
            trial.random = new Random(seed);
            trial.Fight(className, deeds, isHeld);
            foreach (var pause in trial.pauses)
                Console.WriteLine(pause);
            foreach (var walk in trial.walks)
                Console.WriteLine(walk);
            Console.WriteLine($"{(isHeld ? "holds the attack" : "has clicked once")}: {trial.blows} blows, {trial.pauses.Count} pauses in {deeds} deeds");
        }
        return 0;
    }

    [Theory]
    [InlineData("Hunter", true)]
    [InlineData("Hunter", false)]
    [InlineData("Guardian", true)]
    [InlineData("Guardian", false)]
    public void NothingEndsTheFight(string className, bool isHeld)
    {
        Fight(className, 40, isHeld);
        Assert.Empty(pauses);
        // A hero who never gets to fight would have no pauses either, so a least number of blows
        // is asked for too.
        Assert.InRange(blows, 30, 400);
    }

    private void Fight(string className, int count, bool isHeld)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        Hero.Level = 5;
        foreach (var skill in deeds[className].Select(deed => BaseGameData.MakeDataId(deed.Deed)).Where(GameInstance.Skills.ContainsKey).Distinct())
        {
            if (Hero.IndexOfSkill(skill) < 0)
                Hero.Skills.Add(new() { dataId = skill, level = 1 });
        }
        // The skills were added to the list by hand, so the values worked out from it have to be
        // made again.
        Hero.ForceMakeCaches();
        (distance, near) = className == "Hunter" ? (12, Reach) : (3, 4.5f);
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        var (stand, ahead) = Lane.Find(Reach);
        var wood = PhysicUtils.FindGroundedPosition(new(66, 25, 107.5f), new Engine.Space.Hit[16], 50, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask());
        for (var i = 0; i < count; i++)
        {
            // The foe is null until the first Meet, but i is 0 then, so IsDead isn't asked. The
            // beast changes every ten deeds, so 40 deeds meet all four. One that dies in between
            // is replaced by its own kind, in the wood.
            if (i % 10 == 0 || foe.IsDead()) // a lucky shot is enough
                Meet(beasts[i / 10 % beasts.Length], i % 20 == 0 ? stand : wood, ahead, isHeld);
            var (deed, steering) = deeds[className][random.Next(deeds[className].Length)];
            Do(deed, steering);
        }
        Keyboard.Set(Key.V, false);
    }

    private void Meet(string beast, Vector3 stand, Vector3 ahead, bool isHeld)
    {
        Keyboard.Set(Key.V, false);
        // A pause still open against the last foe is dropped, so that the teleport and the
        // settling don't count as idling.
        idleAfter = null;
        if (foe.Exists())
            foe.NetworkDestroy();
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(40);
        foe = Put(beast, stand + ahead * distance);
        foe.SetTargetEntity(Hero);
        Step(5);
        if (isHeld)
            Keyboard.Set(Key.V, true);
        else
            ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(foe);
        Watch(40, $"meets the {beast}");
    }

    private void Do(string deed, Key? steering)
    {
        if (steering is { } key)
            Keyboard.Set(key, true);
        if (deed == "runs out of arrows")
            Hero.DecreaseItems(BaseGameData.MakeDataId("Arrow"), Hero.CountNonEquipItems("Arrow"));
        else if (GameInstance.Skills.ContainsKey(BaseGameData.MakeDataId(deed)))
            ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).UseHotkey(HotkeyType.Skill, deed, default);
        // Next leaves out its upper bound: a key is held for 5 to 39 frames, then 20 to 149 frames
        // pass without it, up to about 2.5 s in which a pause can show.
        Watch(random.Next(5, 40), deed);
        if (steering is { } held)
            Keyboard.Set(held, false);
        Watch(random.Next(20, 150), steering is null ? deed : $"{deed} with {steering}");
    }

    private void Watch(int frames, string deed)
    {
        // The fight has to outlast the deeds, so the hero and his arrows are refilled before each
        // step and a foe below 60 % is healed. One hard blow can still kill it.
        for (var i = 0; i < frames; i++)
        {
            (Hero.CurrentHp, Hero.CurrentStamina, Hero.CurrentFood, Hero.CurrentWater) = (Hero.MaxHp, Hero.MaxStamina, 90, 90);
            if (!foe.IsDead() && foe.CurrentHp < foe.MaxHp * 0.6f) // who sees no wounds thinks that he misses, and comes closer
                foe.CurrentHp = foe.MaxHp;
            if (Hero.CountNonEquipItems("Arrow") < 50)
                Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 500));
            Step(1, Frame);
            Note(deed);
            NoteWalk(deed);
        }
    }

    // Where his character takes an archer by itself.
    private void NoteWalk(string deed)
    {
        var now = Vector3.Distance(Hero.EntityTransform.Position, foe.EntityTransform.Position);
        var isLed = near == Reach && !foe.IsDead() && (Hero.MovementState & MovementState.Forward) != 0
            && !steering.Any(Keyboard.IsHeld) && !Hero.UseSkillComponent.IsUsingSkill;
        // ??= keeps the first frame of a walk. When it ends, the straight distance from there
        // counts, and 1 m or less is dropped. The theory doesn't judge walks; only Run prints
        // them.
        if (isLed)
            walksFrom ??= (now, Hero.EntityTransform.Position);
        else if (walksFrom is { } from)
        {
            if (Vector3.Distance(from.Place, Hero.EntityTransform.Position) is > 1 and var length)
                walks.Add($"he {deed} and goes {length:0.0} m by himself, from {from.Distance:0.0} to {now:0.0} m from the {foe.Title}");
            walksFrom = null;
        }
    }

    private void Note(string deed)
    {
        // Each condition takes out one good reason not to strike, and he is idle only if all hold
        // in the same frame. | binds tighter than &&, so near < Reach applies to the three keys
        // together.
        var isIdle = !foe.IsDead()
            && !Hero.AttackComponent.IsAttacking
            && !Hero.UseSkillComponent.IsUsingSkill
            && !Hero.IsStunned
            && (Hero.MovementState & MovementState.Forward) == 0
            && !foe.IsImmune
            && !(near < Reach && Keyboard.IsHeld(Key.A) | Keyboard.IsHeld(Key.S) | Keyboard.IsHeld(Key.D)) // a blade waits until he stands
            && foe.UsingSkill is not HeavyBlow // nobody walks into its mark
            && !(near == Reach && IsHidden()) // an archer waits for whoever comes from behind a trunk
            && foe.GetTargetEntity() == Hero
            && Vector3.Distance(Hero.EntityTransform.Position, foe.EntityTransform.Position) < near;
        if (!isIdle)
        {
            // Idle from 2.00 to 2.30 s is forgotten; from 2.00 to 2.40 s it is written down as
            // 0.40 s. The deed named is the one during which he stopped, not the one that ended
            // the pause.
            if (idleAfter is not null && Time.Now - idleSince > LongestPause)
                pauses.Add($"{Time.Now - idleSince:0.00} s after he {idleAfter}, {Vector3.Distance(Hero.EntityTransform.Position, foe.EntityTransform.Position):0.0} m from the {foe.Title}");
            idleAfter = null;
        }
        else if (idleAfter is null)
        {
            (idleAfter, idleSince) = (deed, Time.Now);
        }
    }

    // He also waits for whom a trunk hides by half.
    private bool IsHidden()
    {
        var (from, way) = (Hero.OpponentAimTransform.Position, foe.OpponentAimTransform.Position - Hero.OpponentAimTransform.Position);
        var cover = GameInstance.Singleton.MixWithAttackObstacleLayers(1 << GameInstance.Singleton.harvestableLayer);
        // A ball of 0.5 m radius goes from his aim point to the foe's, so a trunk 0.3 m beside the
        // straight line hides too. One hit settles it, hence room for one.
        return Engine.Space.Physics.SphereCast(from, 0.5f, way.Normalized(), way.Length(), new Engine.Space.Hit[1], cover, Engine.Space.Triggers.Ignore, inside: true) > 0;
    }
}
