/*
 * Plays one class by key and hotkey near living beasts, and prints how often a press leads him
 * astray. Run builds a single trial and makes all the short presses first, then all the long
 * holds, in the same world. Each attempt starts with GoNear, which picks a beast and a place to
 * stand, and goes on through Play, which advances time and keeps him supplied. One seeded Random
 * serves all these choices, so changing the order of calls changes what a seed yields.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>
/// What a single press does among the beasts that live in the land, and whom a key is for that is held on after a kill. Nobody has chosen
/// anybody there, so no press may lead him off.
/// </summary>
internal sealed class Presses : PlayTest
{
    private const float Nearest = 2;
    private const float Farthest = 22;
    private const float AtHand = 10; // game may be farther away
    private const double Watched = 3;
    private const double LongestHold = 25;

    /// <summary>
    /// A class that isn't listed here throws in the constructor. Play knows the archer by the first
    /// name in his list.
    /// </summary>
    private static readonly Dictionary<string, string[]> skills = new() { ["Guardian"] = ["Strike", "StunningBlow", "Sweep"], ["Hunter"] = ["PowerShot", "LegShot"] };

    private readonly Random random;
    private readonly string[] known;
    /// <summary>
    /// Seconds per frame: a pace of 50 gives 0.02.
    /// </summary>
    private readonly double frame;

    private Presses(string className, int seed, int pace)
    {
        (random, known, frame) = (new Random(seed), skills[className], 1.0 / pace);
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        Hero.Level = 5;
        // Only missing skills are added, at level 1, and the caches are rebuilt afterwards so that
        // they count.
        foreach (var skill in known.Select(BaseGameData.MakeDataId).Where(skill => Hero.IndexOfSkill(skill) < 0))
            Hero.Skills.Add(new() { dataId = skill, level = 1 });
        Hero.ForceMakeCaches();
        Step(60);
    }

    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <param name="pace">Frames a second.</param>
    public static int Run(string className, int times, int seed, int pace)
    {
        Log.ToConsole = false;
        using var trial = new Presses(className, seed, pace);
        var led = 0;
        for (var i = 0; i < times; i++)
            led += trial.PressOnce(i) ? 1 : 0;
        var strayed = 0;
        for (var i = 0; i < times; i++)
            strayed += trial.HoldOn();
        Console.WriteLine($"{className}: {led} of {times} presses led him off; held on, the key went to {strayed} who had nothing to do with it");
        return 0;
    }

    private bool PressOnce(int number)
    {
        // Spread evenly from 2 to 22 m: a draw of 0.5 gives 12.
        var beast = GoNear(Nearest + random.NextSingle() * (Farthest - Nearest));
        var (stand, away) = (Hero.EntityTransform.Position, DistanceTo(beast));
        var isSkill = number % 2 == 1;
        // Even numbers press V, odd ones go through the skills in turn. For a Guardian 1, 3 and 5
        // give Strike, StunningBlow and Sweep, and 7 gives Strike again.
        if (isSkill)
            Controller.UseHotkey(HotkeyType.Skill, known[number / 2 % known.Length], default);
        else
            Keyboard.Set(Key.V, true);
        Play(0.1);
        Keyboard.Set(Key.V, false);
        var went = 0f;
        // Once somebody hunts him the watch ends, as from then on he has a reason to move.
        for (var passed = 0.0; passed < Watched && !IsAnybodyAfterHim(); passed += frame)
        {
            Play(frame);
            // The farthest point counts, even if he comes back before the time is up.
            went = MathF.Max(went, MapPlane.Along(Hero.EntityTransform.Position - stand).Length());
        }
        // Distance alone proves nothing: he must also have an aggressive beast selected at the
        // end.
        var isLedOff = went > AtHand && Controller.SelectedGameEntity is BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive };
        if (isLedOff)
            Console.WriteLine($"{(isSkill ? "a skill" : "V")} led him {went:0} m to {Controller.SelectedGameEntity?.Title}, {beast.Title} was {away:0} m away");
        Controller.ClearTarget(false);
        return isLedOff;
    }

    // He kills the first one, and doesn't let go.
    private int HoldOn()
    {
        var first = GoNear(Nearest);
        Controller.SetTarget(first);
        Keyboard.Set(Key.V, true);
        var (felled, strayed, last) = (first, 0, (BaseMonsterCharacterEntity?)first);
        for (var passed = 0.0; passed < LongestHold; passed += frame)
        {
            Play(frame);
            // Having no target for a moment leaves last as it is, so coming back to the same beast
            // isn't taken for a new choice.
            if (Controller.TargetGameEntity is not BaseMonsterCharacterEntity now || now == last)
                continue;
            // After a wolf, a deer that minds its own business counts. Another wolf doesn't, nor
            // does a bear that is after him.
            if (now.GetTargetEntity() != Hero && now.CharacterDatabase != felled.CharacterDatabase)
            {
                strayed++;
                Console.WriteLine($"held on after {felled.Title}, it went to {now.Title}, {DistanceTo(now):0} m away");
            }
            last = now;
            // The next choice is compared with this one, so after a bear that attacked him a
            // second, idle bear is no stray.
            felled = now;
        }
        Keyboard.Set(Key.V, false);
        Play(0.2);
        Controller.ClearTarget(false);
        return strayed;
    }

    private void Play(double seconds)
    {
        // He is refilled before each frame, so neither wounds, hunger nor an empty bar can decide
        // a trial.
        for (var passed = 0.0; passed < seconds; passed += frame)
        {
            (Hero.CurrentHp, Hero.CurrentStamina, Hero.CurrentMp, Hero.CurrentFood, Hero.CurrentWater) = (Hero.MaxHp, Hero.MaxStamina, Hero.MaxMp, 90, 90);
            Hero.SkillUsages.Clear();
            // Fewer than 50 arrows bring 500 more, so an archer doesn't run out in a long hold.
            if (known[0] == "PowerShot" && Hero.CountNonEquipItems("Arrow") < 50)
                Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 500));
            Step(1, frame);
        }
    }

    private static float DistanceTo(BaseGameEntity beast) => Vector3.Distance(beast.EntityTransform.Position, Hero.EntityTransform.Position);

    private static bool IsAnybodyAfterHim() => Controller.IsHunted();

    private BaseMonsterCharacterEntity GoNear(float away)
    {
        // The array is made first, because destroying beasts changes what the search runs over.
        foreach (var hunter in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(beast => beast.GetTargetEntity() == Hero).ToArray())
            hunter.NetworkDestroy(); // or he would still be fought from where he was before
        Controller.EndWay();
        while (true)
        {
            // At least one beast must qualify, or the pick below fails on an empty array.
            var beasts = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(beast => !beast.IsDead() && !beast.IsBoss && beast.Level <= Hero.Level + 1).ToArray();
            var beast = beasts[random.Next(beasts.Length)];
            // He is put behind the beast along this heading, so looking along it he faces the
            // beast. With way = +Z and away = 5, a beast at z = 20 puts him at z = 15.
            var way = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, random.Next(360), 0));
            if (!Engine.Space.Navigation.NearestPoint(beast.EntityTransform.Position - way * away, 1, out var stand) || !Anywhere.IsReached(stand))
                continue;
            Hero.Teleport(stand, Angles.LookRotation(way), false);
            Hero.StopMove();
            Controller.ClearTarget(false);
            Scenes.FindFirst<FollowCameraControls>()!.yRotation = Angles.ToEuler(Angles.LookRotation(way)).Y;
            Play(0.5);
            // Half a second has passed since he arrived, in which the beast may have died or moved
            // out of the picture, or another may have noticed him. Then a new pair is drawn.
            if (!beast.IsDead() && !Hero.IsInSafeArea && !IsAnybodyAfterHim() && Camera.Main!.Contains(beast.OpponentAimTransform.Position))
                return beast;
        }
    }
}
