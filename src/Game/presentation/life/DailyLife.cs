using System.Numerics;
using Engine.Pictures;
using Engine.Sounds;

namespace Torvane;

/// <summary>
/// Lets a body that nobody talks to go about its day. Each window sees to it alone; whoever has no task at an hour is
/// at home. Nobody comes, goes or jumps while he is looked at.
/// </summary>
public sealed class DailyLife : Component
{
    private const float Hearing = 22;
    private const float Sight = 90; // farther away nobody can be told from a post
    private const float Politeness = 1.6f;
    private const float Touch = 1;
    private const float Hurry = 2.5f;
    private const float Patience = 2;
    private const float SecondsToTurn = 0.35f;

    public List<DailyTask> tasks = [];

    private readonly List<GameObject> held = [];
    private SampleDayNightTimeApplyer? day;
    private ModelView? view;
    private ClipPlayer? player;
    private Terrain? ground;
    private Vector3 home;
    private float homeYaw;
    private Vector2 stand;
    private Quaternion standsTurned;
    private bool isAway;
    private DailyTask? task;
    private GameObject? load;
    private int next;
    private int step = 1;
    private float haste = 1;
    private float pausesFor;
    private float waitedFor;
    private double inClip;
    private bool isWalking;

    protected override void OnStarted()
    {
        if (!MainLoop.HasWindow || tasks.Count == 0)
            return;
        (view, player, ground) = (Get<ModelView>(), Get<ClipPlayer>(), GameObject.GetInParent<OnGround>()?.Terrain);
        if (view is not null)
            view.Visible = Sight;
        day = Scenes.FindFirst<SampleDayNightTimeApplyer>();
        (home, homeYaw) = (Transform.Position, Transform.Euler.Y);
        if (ground is not null)
            home.Y -= ground.HeightAt(home.X, home.Z);
        if (player is not null)
            player.Speed = haste = 0.92f + MathF.Abs(home.X * 7 + home.Z * 3) % 16 / 100;
        Begin(Find());
    }

    protected override void OnFrame()
    {
        if (view is null || player is null)
            return;
        if (Find() is var now && now != task && (!view.IsSeen || now?.way.Count == 0 && task?.way.Count == 0))
            Begin(now);
        if (task is null)
            return;
        if (task.way.Count > 1)
            Walk(task);
        else if (task.does.walk is not null)
            MakeRoom(task);
        if (!isWalking && view.IsSeen)
            Sound(task.does);
    }

    private DailyTask? Find()
    {
        var hour = DayHours.Now(day);
        foreach (var task in tasks)
        {
            if (task.IsAt(hour))
                return task;
        }
        return null;
    }

    private void Begin(DailyTask? chosen)
    {
        foreach (var item in held)
            item.Destroy();
        held.Clear();
        (task, load, next, step, pausesFor, isWalking) = (chosen, null, 1, 1, 0, false);
        if (view is null)
            return;
        view.IsForcedOff = task is null;
        if (task is null)
            return;
        Take(task.does.rightHand, "GripR");
        Take(task.does.leftHand, "GripL");
        if (task.does.load is { } wanted)
            held.Add(load = wanted.Copy(GameObject, Transform.Position, Transform.Rotation));
        var place = task.way.Count > 0 ? FindStop(task, 0) : new Vector2(home.X, home.Z);
        (stand, standsTurned, isAway) = (place, Angles.FromEuler(0, task.way.Count == 1 ? task.turn : homeYaw, 0), false);
        Transform.SetPose(At(place), standsTurned);
        Play(task.does.clip);
    }

    private void Take(Model? model, string bone)
    {
        if (model is null || view!.FindBone(bone) is not { } hand)
            return;
        var item = new GameObject(model.Name, hand.GameObject) { Layer = GameObject.Layer };
        item.Add<ModelView>().Model = model;
        held.Add(item);
    }

    private void Walk(DailyTask task)
    {
        pausesFor -= Time.Delta;
        var (place, goal) = (new Vector2(Transform.Position.X, Transform.Position.Z), FindStop(task, next));
        var way = goal - place;
        var player = FindPlayerFrom(place);
        var isInTheWay = player.LengthSquared() < Politeness * Politeness && Vector2.Dot(player, way) > 0;
        waitedFor = Math.Clamp(waitedFor + (isInTheWay ? Time.Delta : -Time.Delta), 0, Patience + 1);
        if (pausesFor > 0 || isInTheWay && waitedFor < Patience)
        {
            SetWalking(task, false);
            return;
        }
        SetWalking(task, true);
        var distance = way.Length();
        if (distance < task.speed * Time.Delta + 0.05f || isInTheWay && Vector2.Distance(player, way) < Politeness)
        {
            Arrive(task);
            return;
        }
        Step(task, isInTheWay ? FindWayRound(player, way) : way / distance);
    }

    // A flock lets somebody through, and closes again behind him.
    private void MakeRoom(DailyTask task)
    {
        var place = new Vector2(Transform.Position.X, Transform.Position.Z);
        var (player, back) = (FindPlayerFrom(place), stand - place);
        var (near, distance) = (player.Length(), back.Length());
        if (near < (isWalking ? Politeness : Touch) && near > 0.01f)
        {
            isAway = true;
            SetWalking(task, true);
            Step(task, -player / near, Hurry);
        }
        else if (isAway && near > Politeness * 2)
        {
            SetWalking(task, distance > 0.1f);
            if (isWalking)
                Step(task, back / distance);
            else
                isAway = !TurnTo(standsTurned);
        }
        else
        {
            SetWalking(task, false);
        }
    }

    private void Step(DailyTask task, Vector2 way, float hurry = 1)
    {
        var spot = new Vector2(Transform.Position.X, Transform.Position.Z) + way * (task.speed * hurry * Time.Delta);
        var wanted = Angles.FromEuler(task.does.leans ? FindSlope(spot, way) : 0, MathF.Atan2(way.X, way.Y) * 180 / MathF.PI, 0);
        TurnTo(wanted);
        Transform.Position = At(spot);
    }

    private bool TurnTo(Quaternion wanted)
    {
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, wanted, Math.Min(1, Time.Delta / SecondsToTurn));
        return MathF.Abs(Quaternion.Dot(Transform.Rotation, wanted)) > 0.9999f;
    }

    private void Arrive(DailyTask task)
    {
        var isEnd = next == 0 || next == task.way.Count - 1 && !task.isRound;
        if (isEnd)
            pausesFor = task.pause;
        if (task.isRound)
            next = (next + 1) % task.way.Count;
        else
            next += step = isEnd ? next == 0 ? 1 : -1 : step;
        if (isEnd && task.does.walkBack is not null)
            load?.SetActive(step > 0);
    }

    private void SetWalking(DailyTask task, bool walks)
    {
        if (walks == isWalking)
            return;
        isWalking = walks;
        Play(walks ? step < 0 && task.does.walkBack is { } back ? back : task.does.walk : task.does.clip);
        if (walks && player!.Clip is { Speed: > 0 } clip)
            player.Speed = task.speed / clip.Speed;
        else
            player!.Speed = haste;
    }

    private static Vector2 FindPlayerFrom(Vector2 place)
    {
        if (!GameInstance.PlayingCharacterEntity.Exists())
            return new Vector2(10000, 0);
        var player = GameInstance.PlayingCharacterEntity.Transform.Position;
        return new Vector2(player.X, player.Z) - place;
    }

    // Whoever is in a hurry needn't push, and whoever stands on the path isn't stared at for long.
    private static Vector2 FindWayRound(Vector2 player, Vector2 way)
    {
        var aside = Vector2.Normalize(new Vector2(player.Y, -player.X));
        return Vector2.Dot(aside, way) < 0 ? -aside : aside;
    }

    private void Play(AnimationClip? clip)
    {
        if (clip is null)
            return;
        player!.Play(clip, 0.35f);
        inClip = 0;
    }

    private void Sound(Deed deed)
    {
        var before = inClip;
        inClip += Time.Delta * player!.Speed;
        if (deed.sound is null || deed.clip is not { } clip)
            return;
        var at = before % clip.Length;
        for (var i = 0; i < clip.Triggers.Count; i++)
        {
            if (at < clip.Triggers[i] && at + inClip - before >= clip.Triggers[i])
                FindSource().PlayOnce(deed.sound);
        }
    }

    private SoundSource FindSource()
    {
        if (TryGet<SoundSource>(out var known))
            return known;
        var made = GameObject.Add<SoundSource>();
        (made.Group, made.Range) = ("Surroundings", Hearing);
        return made;
    }

    private Vector2 FindStop(DailyTask task, int number)
    {
        var stop = task.way[number];
        if (!task.isFromHere)
            return stop;
        var (sine, cosine) = MathF.SinCos(homeYaw * MathF.PI / 180);
        return new Vector2(home.X + stop.X * cosine + stop.Y * sine, home.Z + stop.Y * cosine - stop.X * sine);
    }

    private float FindSlope(Vector2 spot, Vector2 way) =>
        MathF.Atan2(FindHeight(spot - way) - FindHeight(spot + way), 2) * 180 / MathF.PI;

    private Vector3 At(Vector2 place) => new(place.X, FindHeight(place) + home.Y + task!.height, place.Y);

    // Boats stay on the water.
    private float FindHeight(Vector2 place)
    {
        if (ground is null)
            return 0;
        var height = ground.HeightAt(place.X, place.Y);
        return task is { does.floats: true } ? Math.Max(height, ground.FindWater(new Vector3(place.X, 0, place.Y)) ?? height) : height;
    }
}
