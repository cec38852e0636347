/*
 * Plays the rolls that follow a foe's blow and measures whether the foes stay in view afterwards.
 * RollPast waits for a wolf's mark, rolls forward past it and hands over to Watch; RollAside rolls
 * twice to one side, away from two guards. Both start with TakeStand, move the game on through
 * Live, and fill foes, which they must find empty and leave empty. The results gather in rolls and
 * asides, which are printed after all trials.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>Out of a wolf's charge, past it: then it stands off its balance between him and the lens, or behind that.</summary>
internal sealed partial class FightView
{
    private const double LongestWait = 20;
    private const double Reaction = 0.5;
    private const double Chance = 2.5; // seconds in which the wolf is off its balance

    private const int Missed = 5; // frames

    private readonly RollTally rolls = new();
    private readonly AsideTally asides = new();

    /// <summary>
    /// Sets hero and lens in the same direction, so each trial starts from an equal view. The angle
    /// comes from the map direction: (0, 0, 1) gives 0 degrees and (1, 0, 0) gives 90.
    /// </summary>
    private void TakeStand(Place place)
    {
        var controls = Scenes.FindFirst<FollowCameraControls>()!;
        (controls.xRotation, controls.zoomDistance) = (place.Down, controls.startZoomDistance);
        Controller.ClearTarget(false);
        Hero.Teleport(place.Stand, Angles.LookRotation(place.Ahead), false);
        controls.yRotation = float.RadiansToDegrees(MathF.Atan2(place.Ahead.X, place.Ahead.Z));
        Step(60);
    }

    private void RollPast(Place place)
    {
        TakeStand(place);
        Release("Wolf", place);
        var wolf = foes[0];
        // Goes on until the wolf has a mark, or for 20 seconds. In the latter case nothing is
        // rolled or tallied, unless a mark appears during the reaction time.
        for (var waited = 0.0; HeavyBlow.FindArea(wolf) is null && waited < LongestWait; waited += Frame)
            Live();
        for (var waited = 0.0; waited < Reaction; waited += Frame)
            Live();
        var way = MapPlane.Along(wolf.EntityTransform.Position - Hero.EntityTransform.Position);
        // He rolls with W, so the wolf must lie within about 45 degrees of where the lens looks,
        // or he wouldn't pass it. The mark must also have outlasted the reaction time.
        if (HeavyBlow.FindArea(wolf) is not null && Vector3.Dot(way.Normalized(), MapPlane.Along(Camera.Main!.Transform.Forward).Normalized()) > Within)
        {
            Keyboard.Set(Key.W, true);
            Keyboard.Set(Key.Space, true);
            Live();
            Keyboard.Set(Key.Space, false);
            Live();
            Keyboard.Set(Key.W, false);
            // Space and W have each been let go by now, so this ends with the one roll.
            while (Hero.UsingSkill is DodgeRollSkill)
                Live($"{fights:00} {place.Name} rolls past");
            Watch(wolf, place);
        }
        wolf.NetworkDestroy();
        foes.Clear();
        Step(5);
    }

    // Away from two who strike at him, and once more: then he stands and looks where they are.
    private void RollAside(Place place, Key side)
    {
        TakeStand(place);
        Release("CampGuard", place);
        Release("CampGuard", place);
        Keyboard.Set(Key.V, true);
        // Unlike in RollPast, he rolls even if nobody has struck when the wait is over.
        for (var waited = 0.0; !foes.Exists(IsStriking) && waited < LongestWait; waited += Frame)
            Live();
        Keyboard.Set(side, true);
        for (var i = 0; i < 2; i++)
        {
            Keyboard.Set(Key.Space, true);
            Live();
            Keyboard.Set(Key.Space, false);
            Live();
            while (Hero.UsingSkill is DodgeRollSkill)
                Live($"{fights:00} {place.Name} rolls aside");
        }
        Keyboard.Set(side, false);
        for (var passed = 0.0; passed < Chance; passed += Frame)
        {
            Live($"{fights:00} {place.Name} rolls aside");
            // Adds one entry for each guard and frame, so the shares are of both together. A guard
            // who is dead or gone counts as unseen.
            foreach (var foe in foes)
                asides.Add(IsSeen(foe) == true, Camera.Main!.WorldToScreen(foe.OpponentAimTransform.Position).X / Screen.Width);
        }
        Keyboard.Set(Key.V, false);
        foes.ForEach(foe => foe.NetworkDestroy());
        foes.Clear();
        Step(5);
    }

    private void Watch(BaseMonsterCharacterEntity wolf, Place place)
    {
        var (yaw, turned, unseen, cut, before) = (Camera.Main!.Transform.Euler.Y, 0f, 0, 0, 0);
        for (var passed = 0.0; passed < Chance; passed += Frame)
        {
            Live($"{fights:00} {place.Name} rolls past");
            // The counter rises only on unseen frames and is never set back during a roll, so
            // there is at most one picture, on the fifth such frame, even if they don't follow
            // each other.
            if (IsSeen(wolf) != true && ++unseen == Missed && folder is not null && !isFilming)
                Film($"{place.Name} rolled past {rolls.Count}");
            // An unseen wolf isn't whole either, so this is never less than unseen.
            cut += IsWhole(wolf) == true ? 0 : 1;
            before += IsBefore(wolf) ? 1 : 0;
            // Turns to either side add up: 10 degrees there and 10 back make 20.
            turned += MathF.Abs(Angles.Difference(yaw, Camera.Main.Transform.Euler.Y));
            yaw = Camera.Main.Transform.Euler.Y;
        }
        rolls.Add(unseen * Frame, cut * Frame, before * Frame, turned, Vector3.Distance(wolf.EntityTransform.Position, Hero.EntityTransform.Position));
    }

    /// <summary>
    /// One step in which the hero can't run out of health or stamina. Pictures are taken only if a
    /// name is given and the whole trial is filmed.
    /// </summary>
    private void Live(string? film = null)
    {
        (Hero.CurrentHp, Hero.CurrentStamina) = (Hero.MaxHp, Hero.MaxStamina);
        Step(1, Frame);
        if (film is not null && isFilming)
            FilmOn(film);
    }

    private sealed class RollTally
    {
        private double unseen;
        /// <summary>
        /// The worst sum of unseen seconds after a single roll, whether in one stretch or several.
        /// </summary>
        private double longest;
        private double cut;
        private double before;
        private float turned;
        private float away;

        public int Count { get; private set; }

        public void Add(double seconds, double withoutFeet, double atLens, float turn, float distance)
        {
            Count++;
            (unseen, longest, cut, before, turned, away) = (unseen + seconds, Math.Max(longest, seconds), cut + withoutFeet, before + atLens, turned + turn, away + distance);
        }

        public override string ToString() =>
            $"a wolf {away / Count:0.0} metres away is seen in {100 * (1 - unseen / (Count * Chance)):0.0} % of the {Chance} seconds after each of {Count} rolls, unseen for {longest:0.0} s at most, down to his feet in {100 * (1 - cut / (Count * Chance)):0.0} %, and between him and the lens for {before / Count:0.0} s; the view turns {turned / Count:0} degrees";
    }

    private sealed class AsideTally
    {
        private const float OuterFifth = 0.2f;

        private int frames;
        private int seen;
        private int atEdge;

        public void Add(bool isSeen, float x)
        {
            frames++;
            seen += isSeen ? 1 : 0;
            // Takes the distance to the nearer side: 0.85 is 0.15 from the right and counts. An
            // unseen foe never does, as his place on the screen says nothing.
            atEdge += isSeen && Math.Min(x, 1 - x) < OuterFifth ? 1 : 0;
        }

        public override string ToString() =>
            $"two guards are seen in {100.0 * seen / frames:0.0} % of the {Chance} seconds afterwards, and in {100.0 * atEdge / frames:0.0} % only in the outer fifths of the picture";
    }
}
