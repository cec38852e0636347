/*
 * Puts a body where its tasks want it at the hour of the day, and gives it the clip, the things in
 * its hands and the sounds that belong there. OnStarted remembers the home from which the stops
 * are reckoned and begins the first task. OnFrame asks Find for the task of the hour, lets Begin
 * set up a new one when the change is allowed, and then passes the frame to Walk or MakeRoom.
 * These share task, isWalking and the stop counters, which Begin resets. The static questions
 * search the list of all bodies that have started.
 */
using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>
/// Lets a body that nobody talks to go about its day. Each window sees to it alone; whoever has no task at an hour is
/// at home. Nobody comes, goes or jumps while he is looked at.
/// </summary>
public sealed partial class DailyLife : Component, INeedsOpenGround
{
    private const float Hearing = 22;
    private const float BesideWay = 1.5f;
    private const float HalfBody = 1;
    private const float Sight = 78; // farther away nobody can be told from a post

    /// <summary>
    /// Filled in OnStarted and emptied in OnDestroyed, so bodies without tasks or without a window
    /// are not in it.
    /// </summary>
    private static readonly LiveList<DailyLife> all = [];

    public List<DailyTask> tasks = [];

    private readonly List<GameObject> held = [];
    private SampleDayNightTimeApplyer? day;
    private ModelView? view;
    private ClipPlayer? player;
    private Terrain? ground;
    /// <summary>
    /// Where he stood at the start. Over a terrain, Y is only the height above the ground, which At
    /// adds to the ground of wherever he is.
    /// </summary>
    private Vector3 home;
    private float homeYaw;
    private DailyTask? task;
    private GameObject? load;
    private float haste = 1;
    /// <summary>
    /// Seconds of the clip played so far, counted on beyond its length; Sound finds the triggers by
    /// it.
    /// </summary>
    private double inClip;

    /// <summary>Whoever can look different is no beast.</summary>
    public bool IsPerson => folk is not null;

    /// <summary>Else he has vanished because he stood before the lens.</summary>
    public bool IsDrawn => view is { IsGone: false };

    /// <summary>In metres.</summary>
    public float Height => view?.Mesh is { } mesh ? (mesh.Centre.Y + mesh.HalfSize.Y) * Transform.Scale.Y : 0;

    IEnumerable<(Vector2 Place, float Room)> INeedsOpenGround.OpenGround =>
        tasks.SelectMany(task => task.FindStops(new Vector2(Transform.Position.X, Transform.Position.Z), Transform.Euler.Y)).Select(stop => (stop, BesideWay));

    protected override void OnStarted()
    {
        // The view stays null here, and that is what makes OnFrame return at once.
        if (!MainLoop.HasWindow || tasks.Count == 0)
            return;
        all.Add(this);
        (view, player, ground) = (Get<ModelView>(), Get<ClipPlayer>(), GameObject.GetInParent<OnGround>()?.Terrain);
        if (view is not null)
            view.Visible = Sight;
        day = Scenes.FindFirst<SampleDayNightTimeApplyer>();
        (home, homeYaw) = (Transform.Position, Transform.Euler.Y);
        if (view is not null)
            Dress(view);
        // Standing at 12.5 over ground at 12 leaves 0.5.
        if (ground is not null)
            home.Y -= ground.HeightAt(home.X, home.Z);
        if (player is not null)
            player.Speed = haste = 0.92f + MathF.Abs(home.X * 7 + home.Z * 3) % 16 / 100;
        // Comes last, since it places him by home and needs the view, the player and the ground.
        Begin(Find());
    }

    protected override void OnFrame()
    {
        if (view is null || player is null)
            return;
        // While he is seen, the old task goes on past its hour. The exception is a change between
        // two tasks without a way: both are done at home, so he doesn't jump. A missing task fails
        // that test, so he neither appears nor vanishes in sight.
        if (Find() is var now && now != task && (!view.IsSeen || now?.way.Count == 0 && task?.way.Count == 0))
            Begin(now);
        if (task is null)
            return;
        // A single stop is a place to stay and not a way, so it is handled like none.
        if (task.way.Count > 1)
            Walk(task);
        else if (task.does.walk is not null)
            MakeRoom(task);
        if (!isWalking && view.IsSeen)
            Sound(task.does);
    }

    protected override void OnDestroyed() => all.Remove(this);

    /// <summary>Adds those who are there now.</summary>
    public static void FindPresent(List<DailyLife> found)
    {
        foreach (var life in all)
        {
            if (life.task is not null)
                found.Add(life);
        }
    }

    /// <summary>Whether one of them stands in somebody's line of sight.</summary>
    public static bool IsBetween(Vector3 eye, Vector3 place)
    {
        var way = MapPlane.Along(place - eye);
        foreach (var life in all)
        {
            var from = MapPlane.Along(life.Transform.Position - eye);
            // How far along the line the point nearest to him lies, 0 at the eye and 1 at the
            // place. On a line of 10 m, somebody 4 m along and 0.5 m beside it has 0.4 and is in
            // between, as 0.25 is less than 1. Were the line of no length, the share would be no
            // number and fail the test.
            var share = Vector3.Dot(from, way) / way.LengthSquared();
            if (life.task is not null && share is > 0 and < 1 && Vector3.DistanceSquared(from, way * share) < HalfBody * HalfBody)
                return true;
        }
        return false;
    }

    /// <summary>Whether somebody is there now, as far as this window knows.</summary>
    public static bool IsAnyoneAt(Vector3 place, float reach)
    {
        foreach (var life in all)
        {
            if (life.task is not null && Vector3.DistanceSquared(life.Transform.Position, place) < reach * reach)
                return true;
        }
        return false;
    }

    /// <summary>Where somebody sits or works who won't go out of anybody's way. Whoever walks has gone by before it matters.</summary>
    public static Vector3? FindResting(Vector3 place, float reach)
    {
        foreach (var life in all)
        {
            // The first one found, not the nearest. The height is compared apart, so that somebody
            // on another storey doesn't count.
            if (life is { task: not null, isWalking: false, IsPerson: true } && MapPlane.Along(life.Transform.Position - place).LengthSquared() < reach * reach
                && MathF.Abs(life.Transform.Position.Y - place.Y) < 2)
                return life.Transform.Position;
        }
        return null;
    }

    /// <summary>Whether what he does at that hour brings him near a place, x and z.</summary>
    public bool IsBusyAt(Vector2 place, float reach, float hour)
    {
        foreach (var task in tasks)
        {
            if (!task.IsAt(hour))
                continue;
            // Only the stops are looked at, not the ground between them; a task without a way is
            // still tested once.
            for (var i = 0; i < Math.Max(1, task.way.Count); i++)
            {
                if (Vector2.DistanceSquared(FindStop(task, i), place) < reach * reach)
                    return true;
            }
            // The first task that fits the hour decides, as in Find, so later ones are not asked.
            return false;
        }
        return false;
    }

    private DailyTask? Find()
    {
        var hour = DayHours.Now(day);
        // Where hours overlap, the earlier task in the list wins.
        foreach (var task in tasks)
        {
            if (task.IsAt(hour))
                return task;
        }
        return null;
    }

    private void Begin(DailyTask? chosen)
    {
        // The load is among these too, so nothing of the last task is left behind.
        foreach (var item in held)
            item.Destroy();
        held.Clear();
        (task, load, next, step, pausesFor, isWalking) = (chosen, null, 1, 1, 0, false);
        if (view is null)
            return;
        // Without a task he is hidden, but stays in the list; the static questions therefore test
        // the task.
        view.IsForcedOff = task is null;
        if (task is null)
            return;
        Take(task.does.rightHand, "GripR");
        Take(task.does.leftHand, "GripL");
        if (task.does.load is { } wanted)
            held.Add(load = wanted.Copy(GameObject, Transform.Position, Transform.Rotation));
        // He starts at stop 0 with next at 1. The task has to be set by now, as At and FindHeight
        // read it.
        var place = task.way.Count > 0 ? FindStop(task, 0) : new Vector2(home.X, home.Z);
        (stand, standsTurned, isAway) = (place, FindPose(task, place, task.way.Count == 1 ? task.turn : homeYaw), false);
        Transform.SetPose(At(place), standsTurned);
        // Neighbours with the same clip begin at different points of it: the fourth child, index
        // 3, starts at 1.11 % 1, or 0.11 of its length.
        Play(FindClip(task.does), Transform.SiblingIndex * 0.37f % 1);
    }

    private AnimationClip? FindClip(Deed deed) => Choose(deed.clip, deed.others);

    private AnimationClip? Choose(AnimationClip? first, List<AnimationClip> others) =>
        Transform.SiblingIndex % (others.Count + 1) is var number and > 0 ? others[number - 1] : first;

    private void Take(Model? model, string bone)
    {
        if (model is null || view!.FindBone(bone) is not { } hand)
            return;
        var item = new GameObject(model.Name, hand.GameObject) { Layer = GameObject.Layer };
        item.Add<ModelView>().Model = model;
        held.Add(item);
    }

    private void Play(AnimationClip? clip, float share = 0)
    {
        if (clip is null)
            return;
        inClip = clip.Length * share;
        player!.Play(clip, 0.35f, (float)inClip);
    }

    private void Sound(Deed deed)
    {
        var before = inClip;
        // Advances before the return below, at the speed at which the player runs.
        inClip += Time.Delta * player!.Speed;
        if (deed.sound is null || deed.clip is not { } clip)
            return;
        var at = before % clip.Length;
        for (var i = 0; i < clip.Triggers.Count; i++)
        {
            // Sounds when this frame's step passes the trigger: from 0.95 by 0.1 it passes one at
            // 1.0. One end is open and the other closed, so a trigger hit exactly doesn't sound
            // twice.
            if (at < clip.Triggers[i] && at + inClip - before >= clip.Triggers[i])
                FindSource().PlayOnce(deed.sound);
        }
    }

    private SoundSource FindSource()
    {
        // A source that is already there keeps its own group and range; one is made only at the
        // first sound.
        if (TryGet<SoundSource>(out var known))
            return known;
        var made = GameObject.Add<SoundSource>();
        (made.Group, made.Range) = ("Surroundings", Hearing);
        return made;
    }

    private Vector3 At(Vector2 place) => new(place.X, FindHeight(place) + home.Y + task!.height, place.Y);

    // Boats stay on the water.
    private float FindHeight(Vector2 place)
    {
        if (ground is null)
            return 0;
        var height = ground.HeightAt(place.X, place.Y);
        // Where there is no water, or the ground is higher, a boat rests on the ground.
        return task is { does.floats: true } ? Math.Max(height, ground.FindWater(new Vector3(place.X, 0, place.Y)) ?? height) : height;
    }
}
