/*
 * Lets a hero of one class fight chosen foes over and over and prints how each manner of fighting
 * fares. Run picks the bouts in order of level, Grow raises and dresses the hero for each, and
 * Fight repeats it once per manner: Prepare restores him, Release puts the foes before him, then
 * Fighter acts, the world steps and BoutTally watches until the fight is over. The hero, the list
 * of foes and the emptied map are shared by all fights, so every fight must clear its foes before
 * the next one begins.
 */
using Engine.Space;

namespace Play;

/// <summary>
/// What fights cost: somebody who only holds the attack, a learner, and somebody who uses his skills and leaves the marks of heavy
/// blows, meet the land's foes at each level, in what one wears by then.
/// </summary>
internal sealed partial class Bouts : PlayTest
{
    /// <summary>
    /// In game seconds; a fight that takes longer ends and isn't won.
    /// </summary>
    private const double LongestFight = 120;
    private const int LatestStart = 25;

    private const string AtHome = "countryside";

    /// <summary>
    /// Each bout names its foes as "name level", separated by a comma and a space, and the hero's
    /// levels at which it is fought. The text is split at these places, so a name can't contain a
    /// space.
    /// </summary>
    private static readonly Dictionary<string, (string Foes, int[] Levels)[]> lands = new()
    {
        [AtHome] =
        [
            ("Wolf 1", [1]), ("Deer 2", [1, 2]), ("Wolf 2", [2]), ("CampGuard 3", [3]), ("Wolf 1, Wolf 2", [1]), ("Wolf 3", [3]), ("Otto 4", [4]), ("CampGuard 5", [4, 5]), ("CampGuard 7", [3, 4]), ("CampArcher 5", [5]), ("Wolf 3, Wolf 3", [2, 3]), ("CampGuard 3, CampGuard 3", [3, 4]), ("CampGuard 5, CampGuard 5", [4, 5, 6]),
            ("CampGuard 5, CampGuard 5, CampGuard 5", [3, 4, 5, 6]), ("CampGuard 5, CampGuard 5, CampArcher 5", [4, 5, 6]),
            ("Wolf 5, Wolf 5, Wolf 6", [5, 6]), ("Bear 6", [3, 5, 6, 7]), ("Bear 8", [6, 7, 8]), ("CampGuard 7, CampGuard 7", [6, 7, 8]),
            ("CampGuard 9, CampGuard 10", [8, 9, 10]), ("CampChief 12", [5, 7, 8, 9, 10, 11]), ("CampChief 12, CampGuard 8, CampGuard 9", [8, 9, 10, 11]), ("Bear 13", [13]), ("CampGuard 13, CampGuard 13", [13]),
        ],
        ["beginners"] = [("Wolf 1", [1]), ("Deer 2", [1]), ("Wolf 2", [2]), ("Wolf 3", [2, 3]), ("CampGuard 3", [3]), ("Otto 4", [3, 4]), ("Wolf 2, Wolf 2", [2])],
        ["highlands"] =
        [
            ("Wolf 12", [12]), ("CampGuard 14", [14]), ("Bear 14", [14]), ("WhiteWolf 16", [16]), ("WhiteWolf 16, WhiteWolf 17", [16]), ("WatchCaptain 16", [14, 16, 18]), ("StarSeeker 18", [18]), ("OldBear 20", [20]), ("WhiteWolf 20, WhiteWolf 20", [20]),
            ("RidgeLynx 22", [22]), ("StarSeeker 24", [24]), ("OldBear 24", [24]), ("WhiteWolf 24, WhiteWolf 24", [24]), ("GateWarden 27", [27]), ("WhiteStag 27", [27, 29]), ("ThunderRam 29", [29]), ("GateWarden 29, GateWarden 29", [29]), ("Bellwether 29", [29]), ("Gatekeeper 30", [30]),
        ],
        ["events"] = [("KeepGuard 9", [9]), ("AbyssHound 13", [13]), ("AbyssWarden 14", [14]), ("AbyssHound 13, AbyssHound 13", [13])],
    };

    private readonly string className;
    private readonly float distance;
    private readonly Vector3 stand;
    private readonly Vector3 ahead;
    private readonly List<BaseMonsterCharacterEntity> foes = [];
    private readonly Fighter fighter;
    /// <summary>
    /// The level that his things were last chosen for; Grow hands it to Wear together with the new
    /// one.
    /// </summary>
    private int wornLevel = 1;
    private double frame;

    private Bouts(string className)
    {
        this.className = className;
        // The fighter is given this very list, which is filled and cleared for each fight but not
        // replaced.
        fighter = new Fighter(foes, isArcher: className == "Hunter");
        distance = fighter.Begins;
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        // Areas that could bring new beasts go first, then the portals, then the beasts already
        // there, so that he meets none but those from Release.
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>().ToArray())
            area.GameObject.Destroy();
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>().ToArray()) // who runs far would end the trial in another land
            portal.GameObject.Destroy();
        RemoveFoes(Scenes.FindAll<BaseMonsterCharacterEntity>().ToArray());
        (stand, ahead) = Lane.Find(MathF.Max(distance, 18), isWide: true); // wolves come from all sides
    }

    /// <param name="against">A land, only whoever has it in his name, or one so many levels above; the countryside for nothing.</param>
    /// <param name="pace">Frames a second.</param>
    public static int Run(string className, int times, string against = "", int pace = 20)
    {
        Log.ToConsole = false;
        using var game = new Bouts(className);
        // The length of one step in a fight: 20 frames a second give 0.05 seconds.
        game.frame = 1.0 / pace;
        Console.WriteLine($"{className}: of {times} fights won, health left, seconds, blows that each foe took, how much of that in golden rings, heavy blows that each began, the worst that one took, for how much of the time somebody stood at arm's length; who only holds the attack{(className == "Hunter" ? "" : " | who also steps around common blows")} | who also presses his skills whenever they are ready | who presses all keys blindly | who steps out of most marks | who uses his skills when he sees what they are for{(className == "Hunter" ? " | who runs away and shoots" : "")}");
        // The bouts come in rising levels, and they have to: the same hero fights them all, and
        // Grow can only raise him.
        foreach (var (level, foes) in Choose(against))
        {
            game.Grow(level);
            // A hunter skips the manner of stepping around common blows, the others that of
            // running away, which matches the columns of the heading. Select is lazy, so the
            // fights run when Join asks for their results.
            var results = Enum.GetValues<Manner>().Where(manner => manner != (className == "Hunter" ? Manner.Pass : Manner.Flee)).Select(manner => game.Fight(foes, times, manner));
            Console.WriteLine($"level {Hero.Level,2}: {string.Join(" | ", results)}, against {foes}");
        }
        return 0;
    }

    // "Bear+3" is a bear three levels above whoever meets it.
    private static IEnumerable<(int Level, string Foes)> Choose(string against) =>
        against.Split('+') is [var foe, var above]
            ? new[] { 1, 3, 5, 8, 12 }.Select(level => (level, $"{foe} {level + int.Parse(above)}"))
            : FindBouts(against).SelectMany(bout => bout.Levels.Select(level => (level, bout.Foes))).OrderBy(bout => bout.level);

    /// <summary>
    /// An empty text means the countryside, and a land's name all of its bouts. Anything else is
    /// searched for in the foes of all lands, with case: "Bear" finds "Bear 6" and also "OldBear
    /// 20".
    /// </summary>
    private static IEnumerable<(string Foes, int[] Levels)> FindBouts(string against) =>
        lands.GetValueOrDefault(against == "" ? AtHome : against) ?? lands.Values.SelectMany(bouts => bouts).Where(bout => bout.Foes.Contains(against));

    private string Fight(string opponents, int times, Manner manner)
    {
        // The least share of life starts at 1, so that the first fight can lower it.
        var (won, left, least, seconds) = (0, 0f, 1f, 0.0);
        var tally = new BoutTally();
        for (var i = 0; i < times; i++)
        {
            Prepare();
            foreach (var foe in opponents.Split(", "))
                Release(foe.Split(' ')[0], int.Parse(foe.Split(' ')[1]));
            Step(SharedRandom.Range(1, LatestStart)); // or who presses keys in turn would always meet the same blow with the same key
            var begun = Time.Now;
            // Goes on until the hero or all foes are dead, or the time is up.
            while (!Hero.IsDead() && foes.Any(foe => !foe.IsDead()) && Time.Now - begun < LongestFight)
            {
                fighter.Act(manner);
                Step(1, frame);
                // Looks after the step, when the blows of this moment have taken effect.
                tally.Watch(Hero, foes);
            }
            // If he falls together with the last foe, or time runs out, it isn't won.
            won += Hero.IsDead() || foes.Any(foe => !foe.IsDead()) ? 0 : 1;
            // A lost fight goes into the average with 0.
            var leftNow = Hero.IsDead() ? 0 : (float)Hero.CurrentHp / Hero.MaxHp;
            (left, least) = (left + leftNow, MathF.Min(least, leftNow));
            seconds += Time.Now - begun;
            // Taken out of the world first, then off the list, or the next fight would begin with
            // the old foes and Release would place the new ones further aside.
            RemoveFoes([.. foes]);
            foes.Clear();
        }
        return $"{won,2} won, {left / times * 100,3:0} % (at least {least * 100,2:0}), {seconds / times,3:0} s, {tally}";
    }

    private void Prepare()
    {
        // Brings the hero back to the same start for every fight. He must be alive before he is
        // moved, and Restore comes last, after the steps that let things settle, right before the
        // foes appear.
        fighter.Rest();
        if (Hero.IsDead())
        {
            GameInstance.ClientCharacterHandlers!.RequestRespawn(default, null);
            StepUntil(() => !Hero.IsDead(), "nobody rises");
            Step(80);
        }
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        UsualThings.Renew(Hero, className);
        Step(80);
        UsualThings.Restore(Hero);
    }

    private void Release(string beast, int level)
    {
        var template = Find(beast);
        // Foes stand side by side across the lane, 2 apart: the first at -1, the second at 1, the
        // third at 3.
        var place = stand + ahead * distance + Vector3.Cross(ahead, Vector3.UnitY) * (foes.Count * 2 - 1);
        var identity = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, place, Quaternion.Identity)!;
        Manager.Assets.NetworkSpawn(identity);
        var monster = identity.Get<BaseMonsterCharacterEntity>()!;
        // The level is set before InitStats is called, so that it is there when the stats are
        // worked out. With the hero as target the foe needn't notice him first.
        monster.Level = level;
        monster.InitStats();
        monster.SetTargetEntity(Hero);
        foes.Add(monster);
    }

    // Who lives on another map isn't here yet.
    private static BaseMonsterCharacterEntity Find(string beast)
    {
        // Looks by exact name among the monsters already known. If there is none, it asks for the
        // monster, lets the game run until that is done, and looks again.
        if (Known() is { } known)
            return known;
        var coming = GameInstance.AddMonster(beast);
        StepUntil(() => coming.IsCompleted, $"there is no {beast}");
        return Known()!;

        BaseMonsterCharacterEntity? Known() => GameInstance.MonsterCharacterEntities.Values.FirstOrDefault(entity => entity.GameObject.Name == beast);
    }

    /// <summary>
    /// Takes an array, so that callers hand over a copy, which stays as it is while the monsters
    /// vanish.
    /// </summary>
    private static void RemoveFoes(BaseMonsterCharacterEntity[] monsters)
    {
        foreach (var monster in monsters)
            monster.NetworkDestroy();
    }

    private void Grow(int level)
    {
        // Gives just the experience missing to the next level, and so climbs level by level. A
        // hero already at or above the level gets none.
        while (Hero.Level < level)
            Hero.RewardExp(Hero.GetNextLevelExp() - Hero.Exp, 1, RewardGivenType.None, 1, 1);
        Hero.IncreaseCurrency(GameInstance.HuntingPointCurrency, 20);
        // SpendPoints spends at most one point of each kind a call, so twenty rounds, with a step
        // after each for the request to take effect, spend up to twenty of each.
        for (var i = 0; i < 20; i++, Step())
            AutomaticPlayer.SpendPoints();
        UsualThings.Wear(Hero, className, wornLevel, level);
        wornLevel = level;
    }
}
