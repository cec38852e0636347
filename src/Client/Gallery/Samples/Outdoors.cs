using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;
using Torvane;

namespace Client;

/// <summary>All that can be seen or run into around a place: things, people, beasts and trees.</summary>
internal sealed class Outdoors
{
    private const float Farthest = 70;
    private const float LeastSize = 1.8f;
    private const float LeastPost = 0.8f;
    private const float LeastHurdle = 0.5f;
    private const float LeastThing = 0.35f;
    private const float LargestThing = 3; // what is larger is solid
    private const float CrownShare = 0.8f; // leaves are thin at the edge
    private const float InDark = 0.4f;
    private const float OfBeast = 0.3f;
    private const float OfPasser = 0.5f;
    private const float LitRange = 0.7f;

    public Outdoors(Terrain terrain, Vector3 middle, bool isNight)
    {
        Terrain = terrain;
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            if (terrain.plants[i].trunk > 0)
                NoteTrees(terrain.plants[i], i, middle);
        }
        var whole = new Dictionary<Transform, (Vector3 Low, Vector3 High)>();
        foreach (var view in View.All)
        {
            if (view is ModelView { Mesh: not null, IsForcedOff: false } shown && Vector3.Distance(shown.Transform.Position, middle) < Farthest)
                Note(shown, whole);
        }
        foreach (var (low, high) in whole.Values)
        {
            var body = new Body((low + high) / 2, (high - low) / 2);
            if (body.HalfSize.Length() > LeastSize && body.HalfWidth > LeastPost)
                Sights.Add(body);
            if (body.HalfSize.Y > LeastHurdle)
                Hurdles.Add(body);
            if (body.HalfSize.Y > LeastThing && body.HalfWidth < LargestThing)
                Things.Add(body);
        }
        if (isNight)
        {
            FindLit(Sights);
            FindLit(Beings);
        }
    }

    public Terrain Terrain { get; }

    /// <summary>What is large.</summary>
    public List<Body> Sights { get; } = [];

    public List<Body> Beings { get; } = [];

    /// <summary>Where somebody stands who would attack whoever comes near.</summary>
    public List<Vector3> Hunters { get; } = [];

    /// <summary>What cuts a picture in two if it stands right before the eye, such as posts.</summary>
    public List<Body> Hurdles { get; } = [];

    /// <summary>What is small, but hides who is behind it.</summary>
    public List<Body> Things { get; } = [];

    /// <summary>Leaves have no colliders, but hide what is behind them.</summary>
    public List<Body> Trees { get; } = [];

    private void NoteTrees(TerrainPlants plants, int seed, Vector3 middle)
    {
        foreach (var tree in plants.Grow(Terrain, seed))
        {
            var mesh = plants.models[tree.Model].Mesh;
            if (Vector3.Distance(tree.Position, middle) < Farthest)
                Trees.Add(new Body(tree.Position + mesh.Centre * tree.Scale, mesh.HalfSize * tree.Scale * CrownShare));
        }
    }

    // What consists of several parts is one thing.
    private void Note(ModelView shown, Dictionary<Transform, (Vector3 Low, Vector3 High)> whole)
    {
        var root = shown.Transform;
        if (root.Parent is null || shown.GameObject.GetInParent<BaseGameEntity>() == GameInstance.PlayingCharacterEntity)
            return;
        while (root.Parent is { } parent && parent.GameObject.Get<ModelView>() is not null)
            root = parent;
        var (centre, half) = (shown.Mesh!.Centre, shown.Mesh.HalfSize);
        var (low, high) = whole.GetValueOrDefault(root, (new Vector3(float.MaxValue), new Vector3(float.MinValue)));
        for (var corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var place = shown.Transform.ToWorld(centre + half * side);
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }
        if (shown.GameObject.GetInParent<BaseMonsterCharacterEntity>() is { Characteristic: MonsterCharacteristic.Aggressive } hunter)
            Hunters.Add(hunter.EntityTransform.Position);
        if (shown.GameObject.Get<ClipPlayer>() is not null)
            Beings.Add(new Body((low + high) / 2, (high - low) / 2, FindWorth(shown.GameObject.Get<DailyLife>()), shown.Transform.Forward));
        else
            whole[root] = (low, high);
    }

    // Who only passes by tells less than who is busy here.
    private static float FindWorth(DailyLife? life) => life switch
    {
        null => OfBeast,
        _ when life.tasks.Exists(task => task.way.Count > 1 && !task.isFromHere) => OfPasser,
        _ => 1,
    };

    private static void FindLit(List<Body> bodies)
    {
        for (var i = 0; i < bodies.Count; i++)
        {
            if (!IsLit(bodies[i]))
                bodies[i] = bodies[i] with { Worth = bodies[i].Worth * InDark };
        }
    }

    private static bool IsLit(Body body)
    {
        foreach (var light in PointLight.All)
        {
            var way = Vector3.Max(Vector3.Abs(light.Transform.Position - body.Centre) - body.HalfSize, Vector3.Zero);
            if (way.Length() < light.Range * LitRange)
                return true;
        }
        return false;
    }

    public readonly record struct Body(Vector3 Centre, Vector3 HalfSize, float Worth = 1, Vector3 Ahead = default)
    {
        public float HalfWidth => Math.Max(HalfSize.X, HalfSize.Z);

        /// <summary>Whether it stands on the straight way, if it is as wide as that to each side.</summary>
        public bool IsBetween(Vector3 from, Vector3 way, float length, float width)
        {
            var along = Vector3.Dot(Centre - from, way);
            if (along < 0 || along > length)
                return false;
            var aside = Vector3.Abs(from + way * along - Centre);
            return aside.Y < HalfSize.Y && new Vector2(aside.X, aside.Z).Length() < width;
        }
    }
}
