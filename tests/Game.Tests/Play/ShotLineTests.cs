/*
 * Measures whether arrows reach foes on real terrain. Enter starts a map with an archer and
 * collects the places where monsters spawn; FindPlaces draws a stand and a foe in sight of it; the
 * inner Shoot fires once and names the outcome; the outer Shoot repeats that and counts outcomes.
 * Run does so for each map and prints the counts, while the first test demands a minimum of hits.
 * The seeded random drives all draws, so the same seed asks for the same sequence of places.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>
/// An archer presses V or a skill wherever foes live, on slopes and beside rocks, with one before her whom the player sees. Each arrow should
/// get there, and she should hardly move for it.
/// </summary>
public sealed class ShotLineTests : PlayTest
{
    /// <summary>
    /// Nearest, Farthest and FewSteps are metres on the map; Patience and LongestFlight are seconds
    /// of game time.
    /// </summary>
    private const float Nearest = 6;
    private const float Farthest = 20;
    private const float FewSteps = 3;
    private const double Patience = 4;
    private const double LongestFlight = 1.5;
    /// <summary>
    /// Health for a foe, high enough that no shot ends him before his result is read.
    /// </summary>
    private const int Endless = 1_000_000;

    private static readonly Dictionary<string, Vector3> maps = new()
    {
        ["Map00_Zerezo_Country_Side_MapInfo"] = new(108.3f, 5.7f, 120),
        ["Map01_New_Dawn_MapInfo"] = new(365, 21.1f, 461),
    };

    private Random random = new(1);
    /// <summary>
    /// Centre and reach of each spawn area, filled by Enter. FindPlaces needs at least one of them.
    /// </summary>
    private (Vector3 Centre, float Radius)[] grounds = [];
    private static int Solid => GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask();

    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    /// <summary>
    /// Each map gets a test object of its own. The result is 0 whatever the counts are: they are
    /// there to be read, not judged.
    /// </summary>
    public static int Run(int shots, int seed)
    {
        Log.ToConsole = false;
        foreach (var map in maps.Keys)
        {
            using var trial = new ShotLineTests();
            var results = new Dictionary<string, int>();
            trial.Shoot(map, shots, seed, results);
            Console.WriteLine($"{map}: {string.Join(", ", results.OrderByDescending(pair => pair.Value).Select(pair => $"{pair.Value} {pair.Key}"))}");
        }
        return 0;
    }

    [Fact]
    public void ArrowsArriveWhereverFoesLive()
    {
        var results = new Dictionary<string, int>();
        Shoot(maps.Keys.First(), 24, 2, results);
        // Of 24 shots at least 22 have to meet. The other two may pass by or not be shot, but an
        // arrow stopped on its way or an archer who walked off fails the test.
        Assert.InRange(results.GetValueOrDefault("met"), 22, 24);
        Assert.False(results.ContainsKey("ended elsewhere") || results.ContainsKey("walked there"));
    }

    [Fact]
    public void AClickBesideAHeadThatIsSeenOverAWallIsForWhoStandsThere()
    {
        Enter(maps.Keys.First(), 2);
        var foe = FindPlaces(out var stand);
        var chest = foe.OpponentAimTransform.Position;
        var wall = new GameObject("Wall").Add<BoxCollider>();
        // The wall stands 0.6 m from the chest towards the archer. Its box is centred 0.8 m below
        // its origin and 2.1 m high, so it ends 0.25 m above the origin.
        wall.Transform.SetPose(chest + MapPlane.Along(stand - chest).Normalized() * 0.6f, Angles.LookRotation(MapPlane.Along(stand - chest)));
        (wall.Centre, wall.Size) = (new Vector3(0, -0.8f, 0), new Vector3(4, 2.1f, 0.1f));
        Step(2);
        // Makes sure that the wall really hides him, or the rest would prove nothing.
        Assert.False(IsSeen(foe));
        // Half a metre to the right of the chest as the camera sees it, so the pointer is beside
        // him and not on him.
        var pixel = Camera.Main!.WorldToScreen(chest + Camera.Main.Transform.Right * 0.5f);
        Mouse.MoveTo(new(pixel.X, pixel.Y));
        Step(3);
        Assert.Same(foe, Controller.FindPointed(out _));
    }

    private void Enter(string map, int seed)
    {
        random = new Random(seed);
        var archer = NewCharacter("Hunter", "Ada");
        (archer.CurrentMapName, archer.CurrentPosition) = (map, maps[map]);
        PlayAlone(archer);
        TakeControls();
        Step(20);
        // Widened by Nearest, so that places just outside a spawn area are tried too. The areas
        // can be found only once the map is loaded, hence after the steps above.
        grounds = [.. Scenes.FindAll<MonsterSpawnArea>().Select(area => (area.Transform.Position, area.randomRadius + Nearest))];
        EndSafeAreas();
        EndBeasts();
        Hero.Level = 5;
        Hero.Skills.Add(CharacterSkill.Create(GameInstance.FindSkill("PowerShot")!, 1));
        // Comes after the level and the skill are set, so that the values worked out from them are
        // made anew.
        Hero.ForceMakeCaches();
    }

    private void Shoot(string map, int shots, int seed, Dictionary<string, int> results)
    {
        Enter(map, seed);
        for (var i = 0; i < shots; i++)
        {
            // The two remainders mix all four cases within six shots: 2 and 5 are skills, 1, 3 and
            // 5 have a chosen target. 24 shots hold 8 skills and 12 chosen targets.
            var (result, detail) = Shoot(isSkill: i % 3 == 2, isChosen: i % 2 == 1);
            results[result] = results.GetValueOrDefault(result) + 1;
            if (detail != "")
                Console.WriteLine($"{result}: {detail}");
        }
    }

    /// <summary>
    /// Fires once at a fresh foe and sorts the outcome. It listens to the client's events only for
    /// the length of the shot and removes the foe at the end, so one shot leaves nothing for the
    /// next to trip over.
    /// </summary>
    private (string Result, string Detail) Shoot(bool isSkill, bool isChosen)
    {
        var foe = FindPlaces(out var stand);
        if (isChosen)
            Controller.SetTarget(foe, TargetActionType.Attack, true);
        // Looked up before the shot, while both still stand where they were put. It only explains
        // a failure and doesn't affect the verdict.
        var between = FindObstacle(foe);
        var (met, missed, arrows) = (false, default(Vector3?), Hero.CountNonEquipItems("Arrow"));
        var isTold = false;
        void CountPlace(Vector3 place) => missed = place;
        void Hear(UITextKeys text) => isTold = true;
        void HearWords(UIFormatKeys format, string[] words) => isTold = true;
        ClientGenericActions.onShotMissed += CountPlace;
        ClientGenericActions.onClientReceiveGameMessage += Hear;
        ClientGenericActions.onClientReceiveFormattedGameMessage += HearWords;
        if (isSkill)
            Controller.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        else
            Keyboard.Set(Key.V, true);
        Step();
        Keyboard.Set(Key.V, false);
        // Waits until the number of arrows changes, which is the sign that one was loosed, or
        // until Patience runs out.
        for (var end = Time.Now + Patience; Hero.CountNonEquipItems("Arrow") == arrows && Time.Now < end;)
            Step();
        // Skipped altogether if no arrow was used. Otherwise it ends with a hit, a reported miss
        // or the time limit. The foe is new for each shot, so a way in latestArrow can't stem from
        // an earlier one.
        for (var end = Time.Now + LongestFlight; !met && missed is null && Time.Now < end && Hero.CountNonEquipItems("Arrow") < arrows;)
        {
            Step();
            met = foe.latestArrow.Way != default;
        }
        ClientGenericActions.onShotMissed -= CountPlace;
        ClientGenericActions.onClientReceiveGameMessage -= Hear;
        ClientGenericActions.onClientReceiveFormattedGameMessage -= HearWords;
        var walked = MapPlane.Along(Hero.EntityTransform.Position - stand).Length();
        var where = $"{(isSkill ? "power shot" : "arrow")}{(isChosen ? " for the chosen one" : "")} from {stand:0.0} at {foe.EntityTransform.Position:0.0}, {Vector3.Distance(stand, foe.EntityTransform.Position):0} m, after {walked:0.0} m{between}";
        Controller.ClearTarget(false);
        foe.NetworkDestroy();
        // The order matters: walking counts first, so an arrow that meets after 3.5 m of walking
        // is still "walked there". Then come a hit, a reported miss, an arrow used without either,
        // and last no arrow at all, split by whether a message was shown.
        return walked > FewSteps ? ("walked there", where)
            : met ? ("met", "")
            : missed is { } place ? ("ended elsewhere", $"{where}, {Vector3.Distance(place, stand):0.0} m away")
            : Hero.CountNonEquipItems("Arrow") < arrows ? ("passed by", where)
            : (isTold ? "not shot, and told why" : "not shot", where);
    }

    /// <summary>
    /// Draws places until one fits, without a limit on tries. It returns a living foe with his
    /// activity off, the hero facing him, and in stand the spot where she came to rest, from which
    /// walking is measured later.
    /// </summary>
    private BaseMonsterCharacterEntity FindPlaces(out Vector3 stand)
    {
        while (true)
        {
            var (centre, radius) = grounds[random.Next(grounds.Length)];
            var there = centre + Along(random.NextSingle() * 360) * radius * random.NextSingle();
            // The distance is drawn between 6 and 20 m, but finding ground may shift both ends, so
            // it is measured again below.
            if (!FindGround(there, out there) || !FindGround(there + Along(random.NextSingle() * 360) * (Nearest + (Farthest - Nearest) * random.NextSingle()), out stand))
                continue;
            var way = MapPlane.Along(there - stand);
            if (way.Length() is < Nearest or > Farthest)
                continue;
            Hero.Teleport(stand, Angles.LookRotation(way), false);
            (Hero.CurrentHp, Hero.CurrentStamina, Hero.CurrentFood, Hero.CurrentWater) = (Hero.MaxHp, Hero.MaxStamina, 90, 90);
            // Clears what earlier skills left, so that the next power shot starts afresh.
            Hero.SkillUsages.Clear();
            // Refilled here, before the caller notes the number of arrows; later it would spoil
            // the comparison that tells whether one was shot.
            if (Hero.CountNonEquipItems("Arrow") < 50)
                Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 200));
            var foe = Put("CampGuard", there, Angles.LookRotation(way));
            foe.Get<MonsterActivityComponent>()!.Enabled = false;
            foe.CurrentHp = Endless;
            Controller.FollowCamera!.yRotation = Angles.ToEuler(Angles.LookRotation(way)).Y;
            Step(25);
            // Read again after 25 steps, since she may have slid or dropped a little from where
            // she was put.
            stand = Hero.EntityTransform.Position;
            if (!foe.IsDead() && !BuiltInEntityMovementFunctions3D.IsInWater(stand) && IsSeen(foe))
                return foe;
            foe.NetworkDestroy();
        }
    }

    // His chest and one of his feet or his head.
    private bool IsSeen(BaseMonsterCharacterEntity foe)
    {
        var lens = Camera.Main!.Transform.Position;
        var chest = foe.OpponentAimTransform.Position;
        // Only the chest has to lie within the picture, but the rays to the chest and to a point
        // 0.4 m above it must both be free of solid things. Triggers don't hide anybody.
        return Camera.Main.Contains(chest) && !IsHidden(chest) && !IsHidden(chest + Vector3.UnitY * 0.4f);

        bool IsHidden(Vector3 place) => Physics.Raycast(lens, (place - lens).Normalized(), Vector3.Distance(lens, place), out _, Solid, Triggers.Ignore);
    }

    private static string FindObstacle(BaseMonsterCharacterEntity foe)
    {
        var from = Hero.MissileDamageTransform.Position;
        var way = foe.OpponentAimTransform.Position - from;
        var game = GameInstance.Singleton;
        // Buildings and harvestables are added to the layers that block attacks, so that trees or
        // walls on the line are named as well.
        var layers = game.MixWithAttackObstacleLayers(1 << game.buildingLayer | 1 << game.harvestableLayer);
        return Physics.Raycast(from, way.Normalized(), way.Length(), out var hit, layers)
            ? $", behind {hit.GameObject.Name} {hit.Distance:0.0} m away"
            : "";
    }

    /// <summary>
    /// Looks for the ground from a height of 100 and accepts it only if a walkable point lies
    /// within 1 m. False means that the draw has to be repeated.
    /// </summary>
    private static bool FindGround(Vector3 place, out Vector3 ground) =>
        Navigation.NearestPoint(PhysicUtils.FindGroundedPosition(place with { Y = 100 }, new Engine.Space.Hit[16], 200, Solid), 1, out ground);

    private static Vector3 Along(float degrees) => Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, degrees, 0));
}
