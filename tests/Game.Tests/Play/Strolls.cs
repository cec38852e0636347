/*
 * Sends the hero on walks with W held and counts how he fares, started through Run and not by a
 * test runner. Walk sets him down, lets Go pass ten frames at a time and compares the way covered
 * with what his speed would allow. When he is too slow, FindCause names what the Feeler on him
 * last touched. What FightSight finds and poor views of him found by FreeShare go to Tell, which
 * prints them and, with a folder, saves a picture. The counters add up over all walks, and Run
 * turns them into shares.
 */
using System.Globalization;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>
/// Somebody holds W in chance directions, all over the land. It tells how long he stands still although he walks, before what, and
/// whether he sees that. It also tells where the camera jumps to him or away, and with a folder how much one sees of him on his way.
/// </summary>
internal sealed class Strolls : Screens.ScreenTest
{
    private const double Frame = 1 / 30.0;
    /// <summary>
    /// Five seconds, judged every Look frames, a third of a second: 15 looks to a way.
    /// </summary>
    private const int Length = 150; // frames
    private const int Look = 10;
    private const float Slow = 0.25f; // of his speed
    /// <summary>
    /// The upward part of a contact's normal, 1 on flat ground and 0 at a wall. 0.64 belongs to a
    /// slope of about 50 degrees, and only steeper contacts are kept.
    /// </summary>
    private const float Steep = 0.64f;
    private const float Low = 0.9f; // metres; people step over that

    private const int Looks = 5; // at him, on each way
    private const float BelowHead = 0.9f; // of his height
    private const float Enough = 0.7f;
    private const float Around = 12; // metres

    private readonly Dictionary<string, int> causes = [];
    private readonly FightSight sight = new();
    private readonly string? folder;
    private readonly Action? draw;
    private readonly FreeShare seen = new();
    private readonly Random random;
    private readonly Feeler feeler;
    private int looks;
    private int still;
    private int unseen;
    private int caught;
    private int low;
    private int looksAtHim;
    private int hidden;

    private Strolls(int seed, string? folder)
    {
        (random, this.folder) = (new(seed), folder);
        // The drawing routine is put aside in draw, and Tell lends it back for single frames.
        // Reading devices is switched off as well, so that only Keyboard.Set steers.
        if (folder is not null)
        {
            Directory.CreateDirectory(folder);
            if (!Desktop.Window.Open("Strolls"))
                throw new InvalidOperationException("there is no screen");
            (draw, MainLoop.Draw, MainLoop.ReadDevices) = (MainLoop.Draw, null, null);
            Quality.Choose(2);
        }
        Enter();
        EndBeasts();
        feeler = Hero.GameObject.Add<Feeler>();
        // Without portals nothing carries him off in the middle of a walk. ToArray comes first,
        // because destroying them changes what is being searched.
        foreach (var portal in Scenes.FindAll<WarpPortalEntity>().ToArray())
            portal.GameObject.Destroy();
    }

    /// <param name="folder">For pictures of whatever hides him.</param>
    /// <param name="near">All ways begin around it, like "-46 -72", or "105 110 60" with how far around; without it wherever chance leads.</param>
    public static int Run(int times, int seed, string? folder, string? near)
    {
        Log.ToConsole = false;
        using var trial = new Strolls(seed, folder == "-" ? null : folder);
        for (var i = 0; i < times; i++)
            trial.Walk(near);
        Console.WriteLine(
            $"{times} ways: he stands still for {100.0 * trial.still / trial.looks:0.0} % of the time, before what he doesn't see for {100.0 * trial.unseen / trial.looks:0.0} %, before what is low for {100.0 * trial.low / trial.looks:0.0} %, and until the end of {trial.caught}");
        Console.WriteLine(trial.sight);
        Console.WriteLine($"something hides him in {100.0 * trial.hidden / trial.looksAtHim:0.0} % of {trial.looksAtHim} pictures");
        foreach (var (cause, count) in trial.causes.OrderByDescending(cause => cause.Value))
            Console.WriteLine($"{count * Look * Frame,6:0.0} s {cause}");
        return 0;
    }

    private void Walk(string? near)
    {
        var (start, yaw) = (near is null ? Anywhere.Find(random) : FindNear(near), (float)random.NextDouble() * 360);
        Hero.Teleport(start, Angles.FromEuler(0, yaw, 0), false);
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = yaw;
        Step(20, Frame);
        sight.Begin();
        Keyboard.Set(Key.W, true);
        // Not measured, since he has to get up to speed first.
        Go();
        var stands = 0;
        for (var passed = 0; passed < Length; passed += Look)
        {
            var from = Hero.EntityTransform.Position;
            Hero.CurrentHp = Hero.MaxHp;
            // Forgotten before each look, so that a cause comes from the same ten frames in which
            // he stood.
            feeler.Met = null;
            Go();
            looks++;
            if (passed % (Length / Looks) == 0)
                LookAtHim();
            // At 6 m/s a look should bring 2 m, so 0.5 m or less counts as standing still.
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
            // Exactly 3, so a stop is told once, after a second, however long it lasts.
            if (stands == 3)
                Console.WriteLine($"{Hero.EntityTransform.Position:0.0} {Scenes.FindFirst<FollowCameraControls>()!.yRotation:0}: {cause}, {height:0.0} m high");
        }
        // Each look in which he gets on sets stands back, so more than two here means that he was
        // held until the end.
        caught += stands > 2 ? 1 : 0;
        Keyboard.Set(Key.W, false);
    }

    private Vector3 FindNear(string near)
    {
        var middle = Array.ConvertAll(near.Split(' '), part => float.Parse(part, CultureInfo.InvariantCulture));
        // A third number is the reach to each side, so it is doubled: 60 gives up to 60 m either
        // way. Without it the whole width is 12 m, 6 either way.
        var around = middle.Length > 2 ? 2 * middle[2] : Around;
        var (x, z) = (middle[0] + (random.NextSingle() - 0.5f) * around, middle[1] + (random.NextSingle() - 0.5f) * around);
        return Navigation.NearestPoint(new(x, Scenes.FindFirst<TerrainCollider>()!.Terrain!.HeightAt(x, z), z), Around, out var start) && Anywhere.IsReached(start) ? start : Anywhere.Find(random);
    }

    private void Go()
    {
        for (var i = 0; i < Look; i++)
        {
            Step(1, Frame);
            if (sight.Look(Hero, null, []) is { } fault)
                Tell(fault);
        }
    }

    private void Tell(string fault)
    {
        var (camera, at) = (Camera.Main!.Transform, Hero.EntityTransform.Position);
        Console.WriteLine($"{at:0.0} {camera.Euler.Y:0}: {fault}, seen from {Vector3.Distance(camera.Position, at):0.0} m");
        if (folder is null)
            return;
        // Draws one step of a thousandth of a second, so the picture shows nearly the moment that
        // was judged, then puts drawing away again.
        MainLoop.Draw = draw;
        Step(1, 0.001);
        MainLoop.Draw = null;
        // A slash would be read as a folder, so only the part of the fault before the first one
        // goes into the name.
        Desktop.Window.SavePicture(Path.Combine(folder, $"{fault.Split('/')[0]} {at.X:0} {at.Z:0} {camera.Euler.Y:0}.png"));
    }

    private void LookAtHim()
    {
        looksAtHim++;
        var share = seen.Find(Hero.EntityTransform, Camera.Main!, BelowHead);
        if (share >= Enough)
            return;
        hidden++;
        Tell($"{100 * share:0} % behind {seen.Cause}");
    }

    // What he runs against, and how far above his feet that ends.
    private string FindCause(out bool isSeen, out float height)
    {
        // These values stay for a cliff, which therefore counts neither as unseen nor as low. A
        // cliff is also the answer when nothing steep was touched.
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
