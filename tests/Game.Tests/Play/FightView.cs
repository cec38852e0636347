/*
 * Plays many fights by itself, with random keys, skills and mouse moves, and measures how well the
 * foes can be seen. Run and Film are the ways in: each builds one trial, whose constructor sets up
 * the hero and the places, and sends packs of foes to these places. Fight moves the game on step
 * by step and passes what it measures to the Tally for the size of the pack and to the FightSight
 * of the place. The list foes holds whoever has been released, and every fight or roll empties it
 * for the next. Chance comes from one seeded generator, so the order of its calls shapes a trial.
 */
using System.Globalization;
using Brevant;
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>
/// How much a player sees of whom he fights, between the panels, while he strikes, steps, rolls and uses his skills, and never turns the
/// view himself. It also tells how often the aim left somebody who was still there.
/// </summary>
internal sealed partial class FightView : Screens.ScreenTest
{
    /// <summary>
    /// One step of the game in seconds. The tallies count steps and multiply by this, and
    /// FightSight takes 1800 frames for a minute, so a change here must reach there too.
    /// </summary>
    private const double Frame = 1 / 30.0;
    private const double LongestFight = 25;
    private const double BetweenPictures = 0.3;
    private const double FilmedFight = 6;
    private const double AfterFall = 5;
    private const float InReach = 9;
    private const float ABow = 22;

    // Of the screen's height and width: below is the bar of hotkeys.
    private const float Bar = 0.115f;
    /// <summary>
    /// At 960 by 540 a foe must be between 48 and 912 across and between 62.1 and 513 up to count
    /// as seen.
    /// </summary>
    private const float Edge = 0.05f;

    // Of the hero: what is behind it can't be seen.
    private const float HalfWidth = 0.28f;
    private const float Height = 1.75f;
    /// <summary>
    /// The share of a foe's bones behind the hero above which a frame counts as hidden.
    /// </summary>
    private const float MostOfIt = 0.5f;

    // Degrees down to which he has turned the view.
    private const float Level = 1;
    private const float FromAbove = 22;

    /// <summary>
    /// Serves IsBefore, as a lead towards the lens, and IsAtLens, where the last 0.8 metres before
    /// the hero don't count as between.
    /// </summary>
    private const float Behind = 0.8f; // metres
    /// <summary>
    /// Used in two units: metres on the map within which a foe stands in the hero, and in RollPast
    /// the cosine of the angle between lens and wolf. Changing one changes the other.
    /// </summary>
    private const float Within = 0.7f;
    /// <summary>
    /// Metres to either side of the line from the lens to the hero.
    /// </summary>
    private const float AtLens = 0.5f;

    /// <summary>
    /// The number of foes picks the tally, so a pack has one to three of them; more would need a
    /// longer tallies.
    /// </summary>
    private static readonly string[][] packs =
    [
        ["CampGuard"], ["Wolf"], ["Bear"], ["CampGuard", "CampGuard"], ["Wolf", "Wolf"], ["CampGuard", "CampArcher"], ["CampGuard", "CampGuard", "CampGuard"], ["Wolf", "Wolf", "Wolf"],
        ["CampGuard", "CampGuard", "CampArcher"],
    ];

    private static readonly Key[] ways = [Key.A, Key.D, Key.S, Key.W];
    /// <summary>
    /// A class without an entry here can't be played, as both the constructor and Fight look it up.
    /// </summary>
    private static readonly Dictionary<string, string[]> skills = new() { ["Guardian"] = ["Strike", "StunningBlow", "Sweep"], ["Hunter"] = ["PowerShot", "LegShot"] };

    /// <summary>
    /// Null means that no pictures are saved, no window is opened, and draw stays null too.
    /// </summary>
    private readonly string? folder;
    private readonly Action? draw;
    private readonly Random random;
    private readonly string className;
    private readonly List<BaseMonsterCharacterEntity> foes = [];
    private Place[] places;
    /// <summary>
    /// For one, two and three foes, at the index of their number less one.
    /// </summary>
    private readonly Tally[] tallies = [new(), new(), new()];
    private int fights;
    private bool isFilming;
    private double nextPicture;
    private int pictures;

    private FightView(string className, int seed, string? folder) : base(960, 540)
    {
        (this.className, random, this.folder) = (className, new Random(seed), folder);
        // Drawing is taken out of the main loop and kept in draw, so that only Film pays for it.
        // The right side of the assignment is read first, so draw gets the delegate before it is
        // set to null.
        if (folder is not null)
        {
            Directory.CreateDirectory(folder);
            if (!Desktop.Window.Open("Fights"))
                throw new InvalidOperationException("there is no screen");
            (draw, MainLoop.Draw, MainLoop.ReadDevices) = (MainLoop.Draw, null, null);
            Quality.Choose(2); // whatever the machine thinks of it
        }
        Enter(className);
        Hero.Level = 5;
        // Adds only the skills that the hero lacks, at level 1.
        foreach (var skill in skills[className].Select(BaseGameData.MakeDataId).Where(skill => Hero.IndexOfSkill(skill) < 0))
            Hero.Skills.Add(new() { dataId = skill, level = 1 });
        Hero.ForceMakeCaches();
        EndSafeAreas();
        EndBeasts();
        var lane = Lane.Find(18);
        places =
        [
            new("meadow", lane.Stand, lane.Ahead),
            new("wood", Ground(66, 107.5f), lane.Ahead),
            new("seen from above", lane.Stand, lane.Ahead, FromAbove),
            new("uphill", Ground(-3, 30), Look(170)),
            new("downhill", Ground(-1, 20), Look(350)),
            new("into the camp's gate", Ground(-1.5f, -5.5f), Look(225)),
            new("out of the camp's gate", Ground(-9, -13), Look(45)),
            new("across the brook", Ground(58, 40), Look(225)),
            new("along the brook", Ground(54, 37), Look(135)),
            new("down to the pond", Ground(46, 67), Look(345)),
        ];
    }

    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <summary>
    /// Turns +Z about the vertical axis, so 0 degrees looks along +Z.
    /// </summary>
    private static Vector3 Look(float turn) => Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn, 0));

    /// <summary>
    /// Searches from a height of 30, so callers give only x and z.
    /// </summary>
    private static Vector3 Ground(float x, float z) =>
        PhysicUtils.FindGroundedPosition(new(x, 30, z), new Engine.Space.Hit[16], 100, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask());

    /// <param name="folder">For a picture of whatever the player misses in a fight.</param>
    /// <param name="only">Where they fight, or everywhere: the name of a place, x, z, the way they look and how far down, or "chance" for other places with each seed.</param>
    /// <param name="against">Names of foes, who all come at once; without them everybody in turn.</param>
    public static int Run(string className, int times, int seed, string? folder = null, string? only = null, string? against = null)
    {
        Log.ToConsole = false;
        // A "-" stands for no folder, so that the arguments after it can still be given.
        using var trial = new FightView(className, seed, folder == "-" ? null : folder);
        if (only == "chance")
            trial.places = Array.ConvertAll(trial.places, _ => trial.FindAnywhere());
        else if (only is not null)
            trial.places = [trial.places.FirstOrDefault(place => place.Name == only) ?? Find(only)];
        // Names in against make up a single pack, which then takes every fight.
        var foes = against is null ? packs : [against.Split(' ')];
        // Packs and places advance together: with nine packs and ten places, fight 9 brings the
        // first pack to the tenth place. Every pairing has come up only after 90 fights, which is
        // ten times. The number of fights doesn't depend on against.
        for (var i = 0; i < times * packs.Length; i++)
            trial.Fight(foes[i % foes.Length], trial.places[i % trial.places.Length]);
        for (var i = 0; i < times * trial.places.Length; i++)
        {
            trial.RollPast(trial.places[i % trial.places.Length]);
            // The side changes with each round of this loop.
            trial.RollAside(trial.places[i % trial.places.Length], i % 2 == 0 ? Key.A : Key.D);
        }
        for (var i = 0; i < trial.tallies.Length; i++)
            Console.WriteLine($"{className} against {i + 1}: {trial.tallies[i]}");
        foreach (var place in trial.places)
            Console.WriteLine($"{place.Name}: {place.Sight}");
        Console.WriteLine($"rolled past: {trial.rolls}");
        Console.WriteLine($"rolled aside twice: {trial.asides}");
        return 0;
    }

    /// <summary>Saves strips of pictures, as a player sees fights wherever they happen.</summary>
    /// <param name="only">Where they fight, or other places with each seed.</param>
    /// <param name="foe">Who fights there, or everybody in turn.</param>
    public static int Film(string className, int times, int seed, string folder, string? only, string? foe)
    {
        Log.ToConsole = false;
        using var trial = new FightView(className, seed, folder) { isFilming = true };
        for (var i = 0; i < times; i++)
        {
            // A name from the list keeps its Place, and with it the sums in Sight over all its
            // fights. Other places are new each time, so their line tells of one turn only.
            var place = only is null or "chance" ? trial.FindAnywhere() : trial.places.FirstOrDefault(place => place.Name == only) ?? Find(only);
            trial.Fight(foe is null ? packs[i % packs.Length] : foe.Split(' '), place);
            // Only without a chosen foe, as RollPast brings a wolf of its own.
            if (foe is null)
                trial.RollPast(place);
            Console.WriteLine($"{i} {place.Name}: {place.Sight}");
        }
        return 0;
    }

    private Place FindAnywhere()
    {
        var (stand, turn) = (Anywhere.Find(random), random.Next(360));
        // The name has the form that Find reads, so it can be given as the place of a later trial,
        // exact to a metre.
        return new($"{stand.X:0} {stand.Z:0} {turn}", stand, Look(turn));
    }

    private static Place Find(string place)
    {
        // Needs at least three numbers, with a point for decimals whatever the system's language.
        // "54 37 135 22" is x 54, z 37, a turn of 135 degrees and a view 22 degrees down; without
        // the fourth the view is at Level.
        var parts = Array.ConvertAll(place.Split(' '), part => float.Parse(part, CultureInfo.InvariantCulture));
        return new(place, Ground(parts[0], parts[1]), Look(parts[2]), parts is [_, _, _, var down] ? down : Level);
    }

    /// <summary>
    /// Plays one fight until all foes are dead or 25 seconds have passed. Each step has a fixed
    /// order: refill the hero, set the keys, move the game on, then measure the picture that
    /// results. At the end the keys are let go and the foes removed, since the next trial expects
    /// neither.
    /// </summary>
    private void Fight(string[] pack, Place place)
    {
        fights++;
        var controls = Scenes.FindFirst<FollowCameraControls>()!;
        (controls.xRotation, controls.zoomDistance) = (place.Down, controls.startZoomDistance);
        Controller.ClearTarget(false);
        Hero.Teleport(place.Stand, Angles.LookRotation(place.Ahead), false);
        Step(60);
        foreach (var beast in pack)
            Release(beast, place);
        var tally = tallies[pack.Length - 1];
        place.Sight.Begin();
        // His first deed comes after a second at the earliest.
        var (begun, next, released) = (Time.Now, Time.Now + 1, 0.0);
        Key? held = null;
        Keyboard.Set(Key.V, true);
        BaseGameEntity? chosen = null;
        var yaw = Camera.Main!.Transform.Euler.Y;
        tally.Bearings.BeginFight();
        tally.Sway.BeginFight();
        while (foes.Exists(foe => !foe.IsDead()) && Time.Now - begun < LongestFight)
        {
            (Hero.CurrentHp, Hero.CurrentStamina, Hero.CurrentMp, Hero.CurrentFood, Hero.CurrentWater) = (Hero.MaxHp, Hero.MaxStamina, Hero.MaxMp, 90, 90);
            // Brings 500 arrows whenever fewer than 50 are left, so that a fight never stops for
            // want of them.
            if (className == "Hunter" && Hero.CountNonEquipItems("Arrow") < 50)
                Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 500));
            // Let go on every step before it may be pressed again below, so a press lasts for one
            // step.
            Keyboard.Set(Key.Space, false);
            if (held is { } key && Time.Now > released)
            {
                Keyboard.Set(key, false);
                held = null;
            }
            if (Time.Now > next)
            {
                // The next deed follows in 0.6 to 2.6 seconds.
                next = Time.Now + 0.6 + random.NextDouble() * 2;
                // Of five equally likely numbers, 0 and 1 are a step with a roll, 2 and 3 a step
                // alone, and 4 a skill. A direction is held for 0.2 to 1.2 seconds and may outlast
                // the pause; then a skill is used instead of a second direction.
                var deed = random.Next(5);
                if (deed < 4 && held is null)
                {
                    held = ways[random.Next(ways.Length)];
                    Keyboard.Set(held.Value, true);
                    released = Time.Now + 0.2 + random.NextDouble();
                    if (deed < 2)
                        Keyboard.Set(Key.Space, true);
                }
                else
                {
                    Controller.UseHotkey(HotkeyType.Skill, skills[className][random.Next(skills[className].Length)], default);
                }
            }
            // Whoever plays hardly ever keeps the mouse still.
            if (random.Next(10) == 0)
                Mouse.MoveTo(new Vector2(375 + random.Next(210), 190 + random.Next(150)));
            Step(1, Frame);
            var turn = Angles.Difference(yaw, Camera.Main!.Transform.Euler.Y);
            tally.Bearings.Add(turn);
            var turned = MathF.Abs(turn);
            yaw = Camera.Main.Transform.Euler.Y;
            tally.Sway.Add(Camera.Main, Hero, isRolling: Hero.UsingSkill is DodgeRollSkill);
            tally.AddRoll(Hero.UsingSkill is DodgeRollSkill, turned);
            tally.AddSwing(yaw, turned, foes.Exists(foe => HeavyBlow.FindArea(foe) is { } mark && mark.Contains(Hero.EntityTransform.Position)), foes.Exists(IsAtLens));
            tally.AddBodies(foes.Exists(foe => !foe.IsDead() && MapPlane.Along(foe.EntityTransform.Position - Hero.EntityTransform.Position).Length() < Within));
            var now = Controller.SelectedGameEntity;
            // Counts only if the aim goes from one foe to another while the first is alive and
            // near. Aim that is merely lost, or leaves a dead foe, isn't a jump.
            var hasJumped = now != chosen && now is BaseMonsterCharacterEntity && chosen is BaseMonsterCharacterEntity last && last.Exists() && !last.IsDead() && IsNear(last);
            // Keeps the last foe while nothing is aimed at, so going from one to nobody and then
            // to another still counts as a jump. It has to follow the comparison above.
            chosen = now ?? chosen;
            foreach (var foe in foes)
            {
                // Counts once for each foe and step, but only for marks in which the hero stands.
                if (HeavyBlow.FindArea(foe) is { } blow && blow.Contains(Hero.EntityTransform.Position))
                    tally.AddBlow(FindCovered(blow));
                if (IsStriking(foe))
                    tally.AddStriker(IsSeen(foe) == true);
            }
            if (isFilming)
            {
                FilmOn($"{fights:00} {place.Name} {pack.Length} {pack[0]}");
                // After 6 seconds their health is held at 1 or below, so the next hit ends them.
                if (Time.Now - begun > FilmedFight)
                    foes.ForEach(foe => foe.CurrentHp = Math.Min(foe.CurrentHp, 1)); // how they fall is part of it
            }
            // Look stands first in the condition because it has to run on each step for its
            // totals, whether or not pictures are saved. While a strip is filmed, faults get no
            // picture of their own.
            if (place.Sight.Look(Hero, chosen as BaseMonsterCharacterEntity, foes.Where(foe => !foe.IsDead())) is { } fault && folder is not null && !isFilming)
                Film($"{place.Name} {fault} {fights}");
            tally.AddWhole(IsWhole(chosen as BaseMonsterCharacterEntity));
            tally.Add(IsSeen(chosen as BaseMonsterCharacterEntity), FindHidden(chosen as BaseMonsterCharacterEntity), IsBefore(chosen as BaseMonsterCharacterEntity), foes.Where(foe => !foe.IsDead() && IsNear(foe)).Select(foe => IsSeen(foe) ?? false), turned, hasJumped);
        }
        // The loop may end while a direction is held, and the key would then steer the hero in the
        // next trial.
        if (held is { } stillHeld)
            Keyboard.Set(stillHeld, false);
        Keyboard.Set(Key.V, false);
        // Without filming this ends at once, as nobody looks at the fallen.
        for (var passed = 0.0; isFilming && passed < AfterFall; passed += Frame)
            Live($"{fights:00} {place.Name} fallen");
        // Some may be gone already, as the fallen stay in the list until the end of the fight.
        foreach (var foe in foes.Where(foe => foe.Exists()))
            foe.NetworkDestroy();
        foes.Clear();
        Step(5);
    }

    /// <summary>
    /// Lets at least 0.3 seconds of game time pass between two pictures. The running number keeps
    /// names apart and in order across fights.
    /// </summary>
    private void FilmOn(string name)
    {
        if (Time.Now < nextPicture)
            return;
        nextPicture = Time.Now + BetweenPictures;
        Film($"{name} {pictures++:000}");
    }

    /// <summary>
    /// Needs a folder, because draw is null without one. Drawing is put back for a single step of a
    /// millisecond, which also moves the game on by that much, and is then taken out again.
    /// </summary>
    private void Film(string name)
    {
        MainLoop.Draw = draw;
        Step(1, 0.001);
        MainLoop.Draw = null;
        Desktop.Window.SavePicture(Path.Combine(folder!, name + ".png"));
    }

    /// <summary>
    /// A hunter fights from afar, so for him foes up to 22 metres away count instead of 9.
    /// </summary>
    private bool IsNear(BaseGameEntity foe) => Vector3.Distance(foe.EntityTransform.Position, Hero.EntityTransform.Position) < (className == "Hunter" ? ABow : InReach);

    // Him, with whatever it has.
    private static bool IsStriking(BaseMonsterCharacterEntity foe) =>
        !foe.IsDead()
        && (HeavyBlow.FindArea(foe) is { } blow
            ? blow.Contains(Hero.EntityTransform.Position)
            : foe.IsAttacking && MapPlane.Along(foe.EntityTransform.Position - Hero.EntityTransform.Position).Length() < foe.GetAttackDistance(false) + 1);

    /// <summary>
    /// Looks at one point, where others aim at him. Null means that there is nobody alive to see,
    /// which callers must keep apart from false: Tally leaves such frames out, while the rolls take
    /// them as unseen.
    /// </summary>
    private static bool? IsSeen(BaseMonsterCharacterEntity? foe)
    {
        if (!foe.Exists() || foe.IsDead())
            return null;
        var pixel = Camera.Main!.WorldToScreen(foe.OpponentAimTransform.Position);
        var (x, y) = (pixel.X / Screen.Width, pixel.Y / Screen.Height);
        return pixel.Z > 0 && x > Edge && x < 1 - Edge && y > Bar && y < 1 - Edge
            && !CoversNames.IsAnyOver(new(pixel.X, pixel.Y, 1, 1), exceptNews: true, exceptHidden: true);
    }

    /// <summary>Down to his feet, above the hotkeys.</summary>
    private static bool? IsWhole(BaseMonsterCharacterEntity? foe) =>
        IsSeen(foe) is { } isSeen ? isSeen && Camera.Main!.WorldToScreen(foe!.EntityTransform.Position).Y / Screen.Height > Bar : null;

    // How much of the edge of a mark lies below the hotkeys.
    private static float FindCovered(BlowArea blow)
    {
        // One point every 15 degrees. Six of them below the hotkeys make 0.25.
        const int corners = 24;
        var covered = 0;
        for (var i = 0; i < corners; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, i * 360f / corners, 0));
            var pixel = Camera.Main!.WorldToScreen(blow.Middle + way * blow.FindEdge(way));
            // A point behind the lens has no useful place on the screen and counts as covered.
            covered += pixel.Z < 0 || pixel.Y / Screen.Height < Bar ? 1 : 0;
        }
        return (float)covered / corners;
    }

    /// <summary>How much of the foe stands behind the hero.</summary>
    private static float FindHidden(BaseMonsterCharacterEntity? foe)
    {
        // A foe without a body of several bones can't be measured this way and counts as not
        // hidden.
        if (!foe.Exists() || foe.GetInChildren<ModelView>() is not { Bones.Length: > 1 } body)
            return 0;
        var (eye, feet, hidden) = (Camera.Main!.Transform.Position, Hero.EntityTransform.Position, 0);
        foreach (var bone in body.Bones)
        {
            var (way, toHero) = (bone.Position - eye, feet - eye);
            var level = new Vector2(way.X, way.Z);
            // The share of the way from the lens to the bone at which the line passes nearest to
            // the hero on the map. Below 0 he is behind the lens and above 1 he is beyond the
            // bone; in neither case can he hide it.
            var share = Vector2.Dot(new(toHero.X, toHero.Z), level) / level.LengthSquared();
            var passes = eye + way * share - feet;
            if (share is > 0 and < 1 && new Vector2(passes.X, passes.Z).Length() < HalfWidth && passes.Y > 0 && passes.Y < Height)
                hidden++;
        }
        return (float)hidden / body.Bones.Length;
    }

    /// <summary>Nearer to the lens than the hero, where hotkeys and panels leave little room.</summary>
    private static bool IsBefore(BaseMonsterCharacterEntity? foe) =>
        foe.Exists() && Vector3.Dot((Camera.Main!.Transform.Forward with { Y = 0 }).Normalized(), Hero.EntityTransform.Position - foe.EntityTransform.Position) > Behind;

    /// <summary>Right between the hero and the lens.</summary>
    private static bool IsAtLens(BaseMonsterCharacterEntity foe)
    {
        if (!foe.Exists() || foe.IsDead())
            return false;
        var (eye, hero) = (Camera.Main!.Transform.Position, Hero.EntityTransform.Position);
        var (way, toFoe) = (MapPlane.Along(hero - eye), MapPlane.Along(foe.EntityTransform.Position - eye));
        // How far along the line from the lens to the hero the foe stands. With 6 metres between
        // them, a foe at 3 metres and 0.4 aside is in the way; one at 5.3 isn't, as the limit is 6
        // - 0.8 = 5.2.
        var along = Vector3.Dot(toFoe, way.Normalized());
        return along > 0 && along < way.Length() - Behind && (toFoe - way.Normalized() * along).Length() < AtLens;
    }

    private void Release(string beast, Place place)
    {
        // Nine metres ahead, spread by how many are there already: -1, 1 and 3 metres to the side.
        // So foes must be empty before the first of a pack.
        var at = place.Stand + place.Ahead * 9 + Vector3.Cross(place.Ahead, Vector3.UnitY) * (foes.Count * 2 - 1);
        at = Ground(at.X, at.Z);
        var monster = Put(beast, at);
        monster.Level = 5;
        // Comes after the level so that the stats are worked out for level 5.
        monster.InitStats();
        monster.SetTargetEntity(Hero);
        foes.Add(monster);
    }

    /// <summary>
    /// Carries its own FightSight, so whatever is fought at the same Place adds up there.
    /// </summary>
    private sealed record Place(string Name, Vector3 Stand, Vector3 Ahead, float Down = Level)
    {
        public FightSight Sight { get; } = new();
    }

    /// <summary>
    /// Sums for all fights against one number of foes. Fields ending in Now hold the run that is
    /// still going on, and those beginning with longest keep its record. Two counts of frames serve
    /// as divisors: steps for every step of a fight, and frames only for those with a living foe
    /// chosen.
    /// </summary>
    private sealed class Tally
    {
        private const float Quarter = 60; // degrees that feel like it

        private int frames;
        private int steps;
        /// <summary>
        /// Steps in which some foe stands in the hero, however many do.
        /// </summary>
        private int within;
        private int withinNow;
        private int longestWithin;
        private int seen;
        private int cut;
        private int cutNow;
        private int longestCut;
        private int hidden;
        private float hiddenShare;
        private int before;
        private int beforeNow;
        private int longestBefore;
        /// <summary>
        /// Counts each living foe near the hero on each step, so two of them add 2.
        /// </summary>
        private int others;
        private int othersSeen;
        private int jumps;
        private int unseenNow;
        private int longest;
        private int strikes;
        private int strikesSeen;
        private int blows;
        private float covered;
        private float turned;
        private float fastest;
        private float turnedInRoll;
        private float farthestInRoll;
        /// <summary>
        /// The directions of the view in the last two seconds, one for each step.
        /// </summary>
        private readonly Queue<float> lately = new();
        private int quarters;
        private int marked;
        private float turnedOnMarks;
        private int atLens;

        public Bearings Bearings { get; } = new();

        public Sway Sway { get; } = new();

        /// <summary>Whoever loses his way by it notices how far it went within two seconds, and most of all where he has to roll.</summary>
        public void AddSwing(float yaw, float turn, bool isMarked, bool isAtLens)
        {
            lately.Enqueue(yaw);
            // From the 61st entry on, one leaves for each that comes, so the direction is compared
            // with that of 60 steps before. A turn there and back within that time cancels out,
            // unlike in turned.
            if (lately.Count > 2 / Frame && MathF.Abs(Angles.Difference(lately.Dequeue(), yaw)) > Quarter)
                quarters++;
            marked += isMarked ? 1 : 0;
            turnedOnMarks += isMarked ? turn : 0;
            atLens += isAtLens ? 1 : 0;
        }

        public void Add(bool? isSeen, float share, bool isBefore, IEnumerable<bool> all, float turn, bool hasJumped)
        {
            // Steps without a living chosen foe are left out here and neither lengthen nor end the
            // runs, but the other foes and the turning below still count.
            if (isSeen is { } shown)
            {
                frames++;
                seen += shown ? 1 : 0;
                hidden += share > MostOfIt ? 1 : 0;
                hiddenShare += share;
                before += isBefore ? 1 : 0;
                beforeNow = isBefore ? beforeNow + 1 : 0;
                longestBefore = Math.Max(longestBefore, beforeNow);
                unseenNow = shown ? 0 : unseenNow + 1;
                longest = Math.Max(longest, unseenNow);
            }
            foreach (var one in all)
            {
                others++;
                othersSeen += one ? 1 : 0;
            }
            turned += turn;
            // Degrees a second from a single step: 3 degrees in one step are 90.
            fastest = MathF.Max(fastest, turn / (float)Frame);
            jumps += hasJumped ? 1 : 0;
        }

        /// <summary>
        /// Null ends the run just as true does, so a cut view isn't carried over from a foe who has
        /// died.
        /// </summary>
        public void AddWhole(bool? isWhole)
        {
            cut += isWhole == false ? 1 : 0;
            cutNow = isWhole == false ? cutNow + 1 : 0;
            longestCut = Math.Max(longestCut, cutNow);
        }

        public void AddBodies(bool isWithin)
        {
            steps++;
            within += isWithin ? 1 : 0;
            withinNow = isWithin ? withinNow + 1 : 0;
            longestWithin = Math.Max(longestWithin, withinNow);
        }

        /// <summary>
        /// The sum starts again at 0 on each step without a roll, so farthestInRoll is the most
        /// turning within one roll, not over all.
        /// </summary>
        public void AddRoll(bool isRolling, float turn)
        {
            turnedInRoll = isRolling ? turnedInRoll + turn : 0;
            farthestInRoll = MathF.Max(farthestInRoll, turnedInRoll);
        }

        /// <summary>
        /// One entry for each striking foe and step, so a long blow weighs more than a short one.
        /// </summary>
        public void AddStriker(bool isSeen) => (strikes, strikesSeen) = (strikes + 1, strikesSeen + (isSeen ? 1 : 0));

        public void AddBlow(float share) => (blows, covered) = (blows + 1, covered + share);

        /// <summary>
        /// The limits of 1 and of Frame stand in for divisors that may be 0, when nobody struck or
        /// no mark was stood on. With at least one such step they change nothing.
        /// </summary>
        public override string ToString() =>
            $"whom one fights is seen in {100.0 * seen / frames:0.0} % of {frames} frames, unseen for {longest * Frame:0.0} s at most, not down to his feet in {100.0 * cut / frames:0.0} %, for {longestCut * Frame:0.0} s at most, and behind the hero in {100.0 * hidden / frames:0.0} % and by {100.0 * hiddenShare / frames:0.0} % of himself, before him in {100.0 * before / frames:0.0} %, for {longestBefore * Frame:0.0} s at most; all foes near in {100.0 * othersSeen / others:0.0} %, and who is about to strike him in {100.0 * strikesSeen / Math.Max(strikes, 1):0.0} %; "
            + $"the view turns {turned / (frames * Frame):0.0} degrees a second, {fastest:0} at most, and {farthestInRoll:0} degrees during a roll, {turnedOnMarks / Math.Max(marked * Frame, Frame):0.0} a second while he stands on a mark, and nearly a quarter within two seconds in {100.0 * quarters / steps:0.0} % of the time; a foe stands right between him and the lens in {100.0 * atLens / steps:0.0} %; the aim left a living foe {jumps} times; "
            + $"{Bearings}; {Sway}; "
            + $"{100 * covered / Math.Max(blows, 1):0.0} % of the marks around the hero lie below the hotkeys; "
            + $"a foe stands in him for {100.0 * within / steps:0.0} % of the time, {longestWithin * Frame:0.0} s at most";
    }
}
