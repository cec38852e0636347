/*
 * Keeps a flock on the ground around this object, sends it up when the player comes near and
 * brings it down again. OnStarted makes the birds; OnFrame first decides whether they are awake,
 * then calls Fly while areUp is set, or TakeOff if he is too close. The flock shares one clock,
 * secondsUp: until SecondsInTheAir they circle, and past it each flies to its own Spot and sits.
 */
using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>Birds that peck about by day until the player comes near, and settle again when he has gone. Everybody sees his own.</summary>
public sealed class ShyBirds : Component
{
    private const float WakefulDistance = 75;
    private const float Shyness = 7;
    private const float Sight = 45; // farther away a perched one is a dark dot
    private const float SecondsInTheAir = 9;
    private const float Speed = 9;
    private const float Height = 16; // low ones look like scraps of something
    private const float Dawn = 5;
    private const float Dusk = 19.5f;

    [Authored] private Terrain terrain = null!;

    /// <summary>Its first child is the bird at rest, its second the one in flight.</summary>
    [Authored] private GameObject bird = null!;
    [Authored] private int count = 5;

    /// <summary>Metres within which they sit.</summary>
    [Authored] private float radius = 4;
    [Authored] private Sound? alarm;

    /// <summary>
    /// The fixed seed gives the same series of random numbers at each start.
    /// </summary>
    private readonly SeededRandom random = new(1);
    private Bird[] birds = [];
    private SampleDayNightTimeApplyer? day;
    /// <summary>
    /// True from the start, so that the first frame can put the new birds to sleep if the player is
    /// far off.
    /// </summary>
    private bool areAwake = true;
    private bool areUp;
    private float secondsUp;

    protected override void OnStarted()
    {
        // Without a window no birds are made, and the empty array stops OnFrame at its first test.
        if (!MainLoop.HasWindow)
            return;
        day = Scenes.FindFirst<SampleDayNightTimeApplyer>();
        birds = new Bird[count];
        for (var i = 0; i < count; i++)
        {
            var made = bird.Copy(GameObject, FindSpot(), Angles.FromEuler(0, i * 137, 0));
            made.Transform.Children[0].GameObject.Get<ModelView>()!.Visible = Sight;
            // The smallest gets a size of 0.8 and a beat of 1.25, the largest nearly the reverse.
            made.Transform.LocalScale *= 0.8f + 0.45f * ShareOf(i);
            made.Transform.Children[1].GameObject.Get<ClipPlayer>()!.Speed = 1.25f - 0.45f * ShareOf(i); // large ones beat slowly
            birds[i] = new Bird { Body = made.Transform, Spot = made.Transform.Position };
            birds[i].Sit(true);
        }
    }

    protected override void OnFrame()
    {
        if (birds.Length == 0 || !GameInstance.PlayingCharacterEntity.Exists())
            return;
        var player = GameInstance.PlayingCharacterEntity.Transform.Position;
        var distance = Vector3.Distance(player, Transform.Position);
        var isDay = DayHours.IsBetween(DayHours.Now(day), Dawn, Dusk);
        // At night, birds that are up or in view stay until that ends, so that they do not vanish
        // before his eyes. Wake is called only when the answer changes.
        if ((distance < WakefulDistance && (isDay || areUp || IsAnySeen())) != areAwake)
            Wake(!areAwake);
        if (areUp)
            Fly(distance);
        else if (areAwake && distance < radius + Shyness)
            TakeOff(player);
    }

    // From afar nobody sees them, and pecking costs time.
    private void Wake(bool isAwake)
    {
        areAwake = isAwake;
        foreach (var bird in birds)
            bird.Body.GameObject.SetActive(isAwake);
    }

    private bool IsAnySeen()
    {
        foreach (var bird in birds)
        {
            if (bird.Body.Children[0].GameObject.Get<ModelView>() is { IsSeen: true })
                return true;
        }
        return false;
    }

    private void TakeOff(Vector3 player)
    {
        (areUp, secondsUp) = (true, 0);
        // Bird is a struct: without ref, the new velocity, spot and state would go into a copy and
        // be lost.
        foreach (ref var bird in birds.AsSpan())
        {
            var away = bird.Body.Position - player;
            // Starts at 3 m/s away from the player and 5 to 7 m/s upwards; the small X keeps
            // Normalize from a zero vector.
            bird.Velocity = Vector3.Normalize(away with { Y = 0 } + new Vector3(0.01f, 0, 0)) * 3 + Vector3.UnitY * (5 + (float)random.NextDouble() * 2);
            // Chosen now, but used only on the way home.
            bird.Spot = FindSpot();
            bird.Sit(false);
        }
        Get<SoundSource>()?.PlayOnce(alarm);
    }

    private void Fly(float distance)
    {
        if (distance > WakefulDistance)
            secondsUp = SecondsInTheAir; // nobody watches them come down
        else
            secondsUp += Time.Delta;
        // He stands too near to land, within 18 m at a radius of 4, so the clock goes back to 4.5
        // and they circle for as long again.
        if (secondsUp > SecondsInTheAir && distance < radius + Shyness * 2)
            secondsUp = SecondsInTheAir / 2;
        var isAnyUp = false;
        for (var i = 0; i < birds.Length; i++)
        {
            ref var bird = ref birds[i];
            if (bird.Sits)
                continue;
            var isHomeward = secondsUp > SecondsInTheAir;
            Steer(ref bird, isHomeward ? bird.Spot : FindWay(i));
            // Close enough to be set down; Sit moves it the last half metre.
            if (isHomeward && Vector3.Distance(bird.Body.Position, bird.Spot) < 0.5f)
                bird.Sit(true);
            isAnyUp |= !bird.Sits;
        }
        // Stays set until the last bird sits, so TakeOff cannot start while one is still flying.
        areUp = isAnyUp;
    }

    private static void Steer(ref Bird bird, Vector3 target)
    {
        var way = target - bird.Body.Position;
        // Slows down towards the target: 9 m/s from 7.5 m on, 4.5 at 3 m, and not below 1.5, so
        // that it arrives.
        var wanted = Vector3.Normalize(way + new Vector3(0, 0.001f, 0)) * Math.Min(Speed, 1.5f + way.Length());
        // Turns the velocity bit by bit, which makes curves; the cap of 1 stops a long frame from
        // overshooting.
        bird.Velocity += (wanted - bird.Velocity) * Math.Min(1, Time.Delta * 2.2f);
        bird.Body.Position += bird.Velocity * Time.Delta;
        var yaw = MathF.Atan2(bird.Velocity.X, bird.Velocity.Z) * 180 / MathF.PI;
        bird.Body.Rotation = Angles.FromEuler(-bird.Velocity.Y * 4, yaw, 0);
    }

    // A wide circle above their place, each at its own height.
    private Vector3 FindWay(int number)
    {
        // One round would take about 14 seconds; the birds are 1.3 radians apart, 16 to 22 m up.
        var (sine, cosine) = MathF.SinCos(secondsUp * 0.45f + number * 1.3f);
        return Transform.Position + new Vector3(cosine * 20, Height + 6 * ShareOf(number), sine * 20);
    }

    // From 0 to 1, and never nearly that of the next: no two are to look like copies.
    private static float ShareOf(int number) => number * 0.618f % 1;

    private Vector3 FindSpot()
    {
        var (sine, cosine) = MathF.SinCos((float)random.NextDouble() * MathF.Tau);
        // The root spreads the spots evenly over the circle; without it half of them would crowd
        // into the inner quarter of its area.
        var reach = MathF.Sqrt((float)random.NextDouble()) * radius;
        var (x, z) = (Transform.Position.X + cosine * reach, Transform.Position.Z + sine * reach);
        return new Vector3(x, terrain.HeightAt(x, z), z);
    }

    private struct Bird
    {
        public Transform Body;
        public Vector3 Velocity;
        public Vector3 Spot;
        public bool Sits;

        /// <summary>
        /// Shows just one of the two children. Spot must be set before a bird sits, as the body is
        /// put there and its yaw comes from it.
        /// </summary>
        public void Sit(bool sits)
        {
            Sits = sits;
            Body.Children[0].GameObject.SetActive(sits);
            Body.Children[1].GameObject.SetActive(!sits);
            if (sits)
                (Body.Position, Body.Rotation) = (Spot, Angles.FromEuler(0, Spot.X * 90, 0));
        }
    }
}
