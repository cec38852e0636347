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

    private void RollPast(Place place)
    {
        var controls = Scenes.FindFirst<FollowCameraControls>()!;
        (controls.xRotation, controls.zoomDistance) = (place.Down, controls.startZoomDistance);
        Controller.ClearTarget(false);
        Hero.Teleport(place.Stand, Angles.LookRotation(place.Ahead), false);
        controls.yRotation = float.RadiansToDegrees(MathF.Atan2(place.Ahead.X, place.Ahead.Z));
        Step(60);
        Release("Wolf", place);
        var wolf = foes[0];
        for (var waited = 0.0; HeavyBlow.FindArea(wolf) is null && waited < LongestWait; waited += Frame)
            Live();
        for (var waited = 0.0; waited < Reaction; waited += Frame)
            Live();
        var way = MapPlane.Along(wolf.EntityTransform.Position - Hero.EntityTransform.Position);
        if (HeavyBlow.FindArea(wolf) is not null && Vector3.Dot(way.Normalized(), MapPlane.Along(Camera.Main!.Transform.Forward).Normalized()) > Within)
        {
            Keyboard.Set(Key.W, true);
            Keyboard.Set(Key.Space, true);
            Live();
            Keyboard.Set(Key.Space, false);
            Live();
            Keyboard.Set(Key.W, false);
            while (Hero.UsingSkill is DodgeRollSkill)
                Live($"{fights:00} {place.Name} rolls past");
            Watch(wolf, place);
        }
        wolf.NetworkDestroy();
        foes.Clear();
        Step(5);
    }

    private void Watch(BaseMonsterCharacterEntity wolf, Place place)
    {
        var (yaw, turned, unseen, before) = (Camera.Main!.Transform.Euler.Y, 0f, 0, 0);
        for (var passed = 0.0; passed < Chance; passed += Frame)
        {
            Live($"{fights:00} {place.Name} rolls past");
            if (IsSeen(wolf) != true && ++unseen == Missed && folder is not null && !isFilming)
                Film($"{place.Name} rolled past {rolls.Count}");
            before += IsBefore(wolf) ? 1 : 0;
            turned += MathF.Abs(Angles.Difference(yaw, Camera.Main.Transform.Euler.Y));
            yaw = Camera.Main.Transform.Euler.Y;
        }
        rolls.Add(unseen * Frame, before * Frame, turned, Vector3.Distance(wolf.EntityTransform.Position, Hero.EntityTransform.Position));
    }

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
        private double longest;
        private double before;
        private float turned;
        private float away;

        public int Count { get; private set; }

        public void Add(double seconds, double atLens, float turn, float distance)
        {
            Count++;
            (unseen, longest, before, turned, away) = (unseen + seconds, Math.Max(longest, seconds), before + atLens, turned + turn, away + distance);
        }

        public override string ToString() =>
            $"a wolf {away / Count:0.0} metres away is seen in {100 * (1 - unseen / (Count * Chance)):0.0} % of the {Chance} seconds after each of {Count} rolls, unseen for {longest:0.0} s at most and between him and the lens for {before / Count:0.0} s; the view turns {turned / Count:0} degrees";
    }
}
