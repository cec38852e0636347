using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>
/// Somebody holds W in chance directions, all over the land. It tells how long he stands still although he walks, before what, and
/// whether he sees that.
/// </summary>
internal sealed class Strolls : Screens.ScreenTest
{
    private const double Frame = 1 / 30.0;
    private const int Length = 150; // frames
    private const int Look = 10;
    private const float Slow = 0.25f; // of his speed
    private const float Steep = 0.64f;
    private const float Low = 0.9f; // metres; people step over that

    private readonly Dictionary<string, int> causes = [];
    private readonly Random random;
    private readonly Feeler feeler;
    private int looks;
    private int still;
    private int unseen;
    private int caught;
    private int low;

    private Strolls(int seed)
    {
        random = new(seed);
        Enter();
        EndBeasts();
        feeler = Hero.GameObject.Add<Feeler>();
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>().ToArray())
            portal.GameObject.Destroy();
    }

    public static int Run(int times, int seed)
    {
        Log.ToConsole = false;
        using var trial = new Strolls(seed);
        for (var i = 0; i < times; i++)
            trial.Walk();
        Console.WriteLine(
            $"{times} ways: he stands still for {100.0 * trial.still / trial.looks:0.0} % of the time, before what he doesn't see for {100.0 * trial.unseen / trial.looks:0.0} %, before what is low for {100.0 * trial.low / trial.looks:0.0} %, and until the end of {trial.caught}");
        foreach (var (cause, count) in trial.causes.OrderByDescending(cause => cause.Value))
            Console.WriteLine($"{count * Look * Frame,6:0.0} s {cause}");
        return 0;
    }

    private void Walk()
    {
        var (start, yaw) = (Anywhere.Find(random), (float)random.NextDouble() * 360);
        Hero.Teleport(start, Angles.FromEuler(0, yaw, 0), false);
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = yaw;
        Step(10, Frame);
        Keyboard.Set(Key.W, true);
        Step(Look, Frame);
        var stands = 0;
        for (var passed = 0; passed < Length; passed += Look)
        {
            var from = Hero.EntityTransform.Position;
            Hero.CurrentHp = Hero.MaxHp;
            feeler.Met = null;
            Step(Look, Frame);
            looks++;
            var wanted = Hero.GetMoveSpeed(MovementState.Forward, ExtraMovementState.None) * (float)(Look * Frame);
            if (MapPlane.Along(Hero.EntityTransform.Position - from).Length() > wanted * Slow)
            {
                stands = 0;
                continue;
            }
            still++;
            stands++;
            var cause = FindCause(out var isSeen, out var height);
            unseen += isSeen ? 0 : 1;
            low += height < Low ? 1 : 0;
            causes[cause] = causes.GetValueOrDefault(cause) + 1;
            if (stands == 3)
                Console.WriteLine($"{Hero.EntityTransform.Position:0.0} {Scenes.FindFirst<FollowCameraControls>()!.yRotation:0}: {cause}, {height:0.0} m high");
        }
        caught += stands > 2 ? 1 : 0;
        Keyboard.Set(Key.W, false);
    }

    // What he runs against, and how far above his feet that ends.
    private string FindCause(out bool isSeen, out float height)
    {
        isSeen = true;
        height = float.PositiveInfinity;
        if (feeler.Met is not { Other: { } thing and not TerrainCollider })
            return "a cliff";
        isSeen = !Scenery.IsLeftOut(thing.GameObject, Camera.Main!);
        height = thing.Bounds.Max.Y - Hero.EntityTransform.Position.Y;
        return $"{(height < Low ? "low " : "")}{thing.GetType().Name} {thing.GameObject.Name} of {thing.Transform.Parent?.GameObject.Name}{(isSeen ? "" : ", unseen")}";
    }

    /// <summary>Keeps what the hero has last run against.</summary>
    private sealed class Feeler : Component, IContactListener
    {
        public Contact? Met { get; set; }

        public void OnContact(in Contact contact)
        {
            if (contact.Normal.Y < Steep)
                Met = contact;
        }
    }
}
