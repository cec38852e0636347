using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;
using Torvane;

namespace Client;

/// <summary>Where somebody who arrives looks, and where he goes: nothing large stands before him, and there is something to go to.</summary>
internal sealed class Prospect
{
    private const int Turn = 15;
    private const float EyeHeight = 2;
    private const float EyeBehind = 6;
    private const float EyeSize = 0.6f;
    private const float HalfPicture = 45;
    private const float CrownShare = 0.8f; // leaves are thin at the edge
    private const float Downwards = 0.12f; // a slope beside one fills the picture, too
    private const int RaysAside = 8;
    private const float Room = 11; // from the eye; what is nearer fills the picture
    private const float Nearest = 9;
    private const float Farthest = 60;
    private const float LeastRadius = 1.8f;
    private const float FullSize = 0.25f; // half of what is as wide as it is far away
    private const float BesideWalker = 14; // who stands in the middle hides what is behind him
    private const float CoveredByWalker = 7;
    private const float OfBeing = 0.12f;
    private const int MostBeings = 4;
    private const float MergesWithWalker = 0.99f; // cosines
    private const float EdgeOfPicture = 0.85f;
    private const float StepWidth = 0.9f;
    private const float WalkLength = 8;

    private static readonly Hit[] obstacles = new Hit[1];

    private readonly Vector3 place;
    private readonly Vector3 eye;
    private readonly List<(Vector3 Way, float Worth)> aims = [];
    private readonly List<Vector3> beings = [];
    private readonly List<(Vector3 Centre, float Radius)> things = [];
    private readonly List<(Vector3 Centre, Vector3 HalfSize)> trees = [];

    public Prospect(Terrain terrain, Vector3 place, bool isNight)
    {
        (this.place, eye) = (place, place + new Vector3(0, EyeHeight, 0));
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            if (terrain.plants[i].trunk > 0)
                NoteTrees(terrain.plants[i], terrain, i);
        }
        foreach (var view in View.All)
        {
            if (view is ModelView { Mesh: not null, IsForcedOff: false } shown && shown.Transform.Parent is not null)
                Note(shown);
        }
        foreach (var light in PointLight.All)
        {
            if (isNight)
                NoteAim(light.Transform.Position, light.Range * 0.3f, 1);
        }
    }

    /// <summary>The turn of the view, in degrees.</summary>
    public int FindView()
    {
        var (best, most) = (0, float.NegativeInfinity);
        for (var yaw = 0; yaw < 360; yaw += Turn)
        {
            var worth = FindRoom(yaw) * (0.2f + FindAim(yaw) + Math.Min(CountBeings(yaw), MostBeings) * OfBeing);
            if (worth > most)
                (best, most) = (yaw, worth);
        }
        return best;
    }

    /// <summary>The turn of the nearest free way beside the view, so that the walker doesn't hide where he looks.</summary>
    public int FindWay(int view)
    {
        for (var aside = 20; aside < 180; aside += 20)
        {
            if (IsFree(view + aside))
                return view + aside;
            if (IsFree(view - aside))
                return view - aside;
        }
        return view;
    }

    private void NoteTrees(TerrainPlants plants, Terrain terrain, int seed)
    {
        foreach (var tree in plants.Grow(terrain, seed))
        {
            var mesh = plants.models[tree.Model].Mesh;
            if (Vector3.Distance(tree.Position, eye) < Farthest)
                trees.Add((tree.Position + mesh.Centre * tree.Scale, mesh.HalfSize * tree.Scale * CrownShare));
        }
    }

    private void Note(ModelView shown)
    {
        var isBeing = shown.GameObject.Get<ClipPlayer>() is not null;
        var (centre, radius) = (shown.Transform.ToWorld(shown.Mesh!.Centre), shown.Mesh.Radius * shown.Transform.Scale.Y);
        var distance = Vector3.Distance(centre, eye);
        if (distance > Farthest || shown.GameObject.GetInParent<BaseGameEntity>() == GameInstance.PlayingCharacterEntity)
            return;
        if (distance < WalkLength + radius)
            things.Add((centre, isBeing ? StepWidth : radius));
        if (isBeing)
            beings.Add(centre - eye);
        else if (radius > LeastRadius)
            NoteAim(centre, radius, 0.8f);
    }

    private void NoteAim(Vector3 centre, float radius, float worth)
    {
        var way = centre - eye;
        var distance = way.Length();
        if (distance < Nearest || distance > Farthest)
            return;
        var aside = new Vector3(way.Z, 0, -way.X) / distance * radius * 0.6f;
        var seen = (IsSeen(way) ? 1 : 0) + (IsSeen(way + aside) ? 1 : 0) + (IsSeen(way - aside) ? 1 : 0);
        if (seen > 0)
            aims.Add((way / distance, worth * seen / 3 * Math.Min(1, radius / distance / FullSize)));

        bool IsSeen(Vector3 way) => !IsBehindTree(way, distance - radius)
            && !Physics.Raycast(eye, way.Normalized(), distance - radius - 0.5f, out _, triggers: Triggers.Ignore);
    }

    // Leaves have no colliders, but hide what is behind them.
    private bool IsBehindTree(Vector3 way, float distance)
    {
        var ahead = way.Normalized();
        foreach (var (centre, half) in trees)
        {
            var along = Vector3.Dot(centre - eye, ahead);
            if (along < -EyeBehind / 2 || along > distance)
                continue;
            var aside = Vector3.Abs(centre - eye - ahead * along);
            if (new Vector2(aside.X, aside.Z).Length() < half.X && aside.Y < half.Y)
                return true;
        }
        return false;
    }

    // The camera stands behind who looks; from there a wall at his side fills half the picture.
    private float FindRoom(int yaw)
    {
        if (Physics.SphereCast(eye, EyeSize, -Ahead(yaw), EyeBehind, obstacles, triggers: Triggers.Ignore) > 0)
            return 0;
        var (camera, free) = (eye - Ahead(yaw) * EyeBehind, 0f);
        for (var aside = -RaysAside; aside <= RaysAside; aside++)
        {
            var way = Ahead(yaw + aside * HalfPicture / RaysAside) - Vector3.UnitY * Downwards;
            var isHit = Physics.Raycast(camera, way, Room, out var hit, triggers: Triggers.Ignore);
            free += isHit ? hit.Distance / Room * 0.5f : 1;
        }
        free /= RaysAside * 2 + 1;
        return MathF.Pow(free, 5);
    }

    private float FindAim(int yaw)
    {
        var (ahead, most) = (Ahead(yaw), 0f);
        foreach (var (way, worth) in aims)
        {
            var angle = MathF.Acos(Math.Clamp(Vector3.Dot(way, ahead), -1, 1)) * 180 / MathF.PI;
            var covered = angle < CoveredByWalker ? 0.6f : 1;
            most = Math.Max(most, covered * worth * Math.Clamp(1.2f - MathF.Abs(angle - BesideWalker) / HalfPicture * 1.5f, 0, 1));
        }
        return most;
    }

    // Who is right before the walker is one lump with him.
    private int CountBeings(int yaw)
    {
        var (count, ahead) = (0, Ahead(yaw));
        foreach (var way in beings)
        {
            if (way.Length() is > 3 and < Farthest / 2 and var distance)
                count += Vector3.Dot(way / distance, ahead) switch { > MergesWithWalker => -1, > EdgeOfPicture => 1, _ => 0 };
        }
        return count;
    }

    private bool IsFree(int yaw)
    {
        if (Physics.SphereCast(place + Vector3.UnitY * 1.2f, StepWidth, Ahead(yaw), WalkLength, obstacles, triggers: Triggers.Ignore) > 0)
            return false;
        foreach (var (centre, radius) in things)
        {
            var way = (centre - place) with { Y = 0 };
            var along = Math.Clamp(Vector3.Dot(way, Ahead(yaw)), 0, WalkLength);
            if (Vector3.Distance(way, Ahead(yaw) * along) < radius + StepWidth / 2)
                return false;
        }
        return true;
    }

    private static Vector3 Ahead(float yaw) => Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, 0, 0));
}
