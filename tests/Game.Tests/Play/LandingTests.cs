/*
 * Measures how long before the striker's picture reaches the moment of impact the victim's health
 * already falls. Fight sets the hero against one foe after another and steps the game frame by
 * frame; Note hooks the damage event of both, which fills met during a step. Measure runs right
 * after each step, compares the clip then shown with its triggers, adds the result to blows and
 * empties met. Run prints blows at two frame rates, while the fact asserts on them at 60 frames a
 * second.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>Nobody loses health before he sees what takes it.</summary>
public sealed class LandingTests : PlayTest
{
    private const double Soon = 0.1; // a blow that lands holds both that long

    private static readonly string[] skills = ["Strike", "StunningBlow", "Sweep"];

    /// <summary>
    /// Filled by the damage event within a step and emptied by Measure straight after it, so that
    /// each blow meets the clip time of its own frame.
    /// </summary>
    private readonly List<(BaseCharacterEntity Striker, string Blow)> met = [];
    /// <summary>
    /// Seconds by which health falls ahead of the trigger: Earliest is the greatest lead, Latest
    /// the least, and a negative one means that health fell after it.
    /// </summary>
    private readonly SortedDictionary<string, (int Times, double Earliest, double Latest)> blows = new(StringComparer.Ordinal);

    /// <summary>Tells of each blow of each foe, and of the player's own, how long health falls before the picture has come to it.</summary>
    public static int Run(int seconds)
    {
        Log.ToConsole = false;
        var early = 0;
        foreach (var framesPerSecond in (int[])[30, 144])
        {
            using var trial = new LandingTests();
            trial.PlayAlone(NewCharacter("Guardian", "Ada"));
            var foes = GameInstance.MonsterCharacterEntities.Values
                .Where(foe => foe.CharacterDatabase?.skills.Any(entry => entry.skill is HeavyBlow) == true).Select(foe => foe.GameObject.Name).Distinct().ToArray();
            trial.Fight(foes, seconds, framesPerSecond);
            foreach (var (blow, (times, earliest, latest)) in trial.blows)
            {
                // One blow whose greatest lead is over the limit counts once for each frame rate,
                // so 0 means that all were in time.
                early += earliest > Soon ? 1 : 0;
                Console.WriteLine($"{framesPerSecond,3} frames, {blow,-32} {times,3} times, health falls {earliest * 1000,4:0} to {latest * 1000,4:0} ms before it is seen{(earliest > Soon ? ": too early" : "")}");
            }
        }
        return early;
    }

    [Fact]
    public void HealthFallsWhenTheBlowIsSeenToLand()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Fight(["Wolf", "CampGuard"], 20, 60);
        // Without a least number of blows the next check would pass on an empty table.
        Assert.InRange(blows.Values.Sum(blow => blow.Times), 20, 1000);
        Assert.DoesNotContain(blows.Values, blow => blow.Earliest > Soon);
    }

    private void Fight(string[] foes, int seconds, int framesPerSecond)
    {
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        Hero.Level = 5;
        Hero.Skills = [.. skills.Select(skill => CharacterSkill.Create(GameInstance.FindSkill(skill)!, 1))];
        Hero.ForceMakeCaches();
        Note(Hero);
        var (stand, ahead) = Lane.Find(20, isWide: true);
        foreach (var name in foes)
        {
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            Step(40);
            var foe = Put(name, stand + ahead * 3);
            foe.SetTargetEntity(Hero);
            Note(foe);
            Keyboard.Set(Key.V, true);
            // Everything is filled up before each frame, so that no fight ends early and the hero
            // can pay for his skills.
            for (var frame = 0; frame < seconds * framesPerSecond; frame++)
            {
                (Hero.CurrentHp, Hero.CurrentMp, Hero.CurrentStamina, foe.CurrentHp) = (Hero.MaxHp, Hero.MaxMp, Hero.MaxStamina, foe.MaxHp);
                // A skill every two seconds, in turn: at 30 frames a second, frame 60 gives 60 /
                // 30 / 2 = 1, StunningBlow, and frame 180 gives 3 % 3 = 0, Strike again.
                if (frame % (framesPerSecond * 2) == 0)
                    ((BrevantCharacterController)BasePlayerCharacterController.Singleton!)
                        .UseHotkey(HotkeyType.Skill, skills[frame / framesPerSecond / 2 % skills.Length], default);
                Step(1, 1.0 / framesPerSecond);
                Measure();
            }
            Keyboard.Set(Key.V, false);
            foe.NetworkDestroy();
        }
    }

    private void Note(BaseCharacterEntity victim) => victim.onReceivedDamage += (_, _, attacker, _, _, _, skill, _, _, isDamageOverTime) =>
    {
        if (!isDamageOverTime && attacker?.Entity is BaseCharacterEntity striker)
            met.Add((striker, skill?.Name ?? "blow"));
    };

    private void Measure()
    {
        foreach (var (striker, blow) in met)
        {
            var name = $"{striker.GameObject.Name}'s {blow}";
            var shown = ((PlayableCharacterModel)striker.CharacterModel!).Behaviour.ActionLayerMixer?.GetInput(0) as ClipNode;
            // The trigger nearest to the clip's time counts, before or after it. One at 0.5 s with
            // the clip at 0.3 s and speed 2 gives 0.2 / 2 = 0.1 s. Where no clip with triggers is
            // shown, the lead is infinite and thus too early.
            var early = shown is { Clip.Triggers.Count: > 0 } ? shown.Clip.Triggers.Select(trigger => trigger - shown.Time).MinBy(Math.Abs) / shown.Speed : double.PositiveInfinity;
            // The infinities give way to the first measured lead in both Max and Min.
            var (times, earliest, latest) = blows.GetValueOrDefault(name, (0, double.NegativeInfinity, double.PositiveInfinity));
            blows[name] = (times + 1, Math.Max(earliest, early), Math.Min(latest, early));
        }
        met.Clear();
    }
}
