using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// How much a camera leaves of bushes, tufts and small stones. They shrink with their shadows, unlike <see cref="PlantsInTheWay"/>,
/// which fade as a whole: light that comes and goes is more than a tree less.
/// </summary>
public readonly struct SmallPlantsInTheWay(Camera camera)
{
    private const float Largest = 2.4f;
    private const float LargestStone = 1.2f;
    private const float Tuft = 0.7f;
    private const float Least = 0.001f; // a thing without any size has no sides that light could fall on
    private const float WidestRoom = 6; // around the lens
    private const float WidestWay = 2;
    private const float ToKnees = 1.1f;
    private const float ToTheirKnees = 0.5f;
    private const float LeastAroundFoe = 0.35f;

    private readonly Vector3 eye = camera.Transform.Position;
    private readonly Vector3? focus = camera.Focus;
    private readonly Vector4[] shown = camera.Shown;
    private readonly float away = camera.Focus is { } seen ? Vector3.Distance(camera.Transform.Position, seen) : 0;

    /// <summary>Whether anything within this ball may have to shrink.</summary>
    public bool IsNear(Vector3 centre, float radius)
    {
        if (focus is not { } middle)
            return false;
        if (Flat(centre - eye).Length() < radius + WidestRoom || IsBesideWay(middle, centre, radius))
            return true;
        foreach (var other in shown)
        {
            if (other.W > 0 && IsBesideWay(other.AsVector3(), centre, radius))
                return true;
        }
        return false;
    }

    /// <summary>How much is left of its size.</summary>
    public float FindSize(Vector3 root, float reach, bool isLeafy)
    {
        if (focus is not { } middle || reach >= Largest)
            return 1;
        // A reed before the lens would be as tall as a tower, a bush's leaf as large as a shield, and a stone at the edge of the picture a tooth.
        var room = !isLeafy ? 0.5f * reach + Math.Clamp(0.55f * away, 1.3f, 3)
            : reach > Tuft ? reach + Math.Clamp(0.5f * away, 1.3f, 2.7f)
            : Math.Clamp(0.5f * away, 1.3f, 2.6f);
        if (reach >= LargestStone && !isLeafy)
            return 1;
        var left = Math.Clamp((Flat(root - eye).Length() - room) * 1.6f, 0, 1);
        left = Math.Min(left, LeftBefore(middle with { Y = middle.Y - ToKnees }, 1, root, reach));
        left = Math.Min(left, LeftAround(new Vector4(middle, 1), root, reach < Tuft ? 0.3f : Math.Max(0.65f * reach, 0.8f))); // nobody has flowers growing through his legs
        return Math.Max(Math.Min(left, LeftForOthers(root, reach, isLeafy)), Least);
    }

    private float LeftForOthers(Vector3 root, float reach, bool isLeafy)
    {
        if (reach < Tuft || !isLeafy)
            return LeftBefore(KneesOf(shown[0]), shown[0].W, root, reach);
        // Nobody bites from within a bush. Where he stands some of it stays, and of what may have a trunk, too: that stops arrows.
        var left = 1f;
        foreach (var other in shown)
            left = Math.Min(left, Math.Min(LeftBefore(KneesOf(other), other.W, root, reach), LeftAround(other, root, 0.65f * reach + 0.3f)));
        return Math.Max(left, LeastAroundFoe);
    }

    // A sapling or a tuft hides who stands behind it. Over what is lower, or nearer to the lens, one sees him from his knees up.
    private float LeftBefore(Vector3 knee, float counts, Vector3 root, float reach)
    {
        if (counts == 0)
            return 1;
        var way = Flat(knee - eye);
        var share = Vector2.Dot(Flat(root - eye), way) / Math.Max(way.LengthSquared(), 0.01f);
        if (share <= 0)
            return 1;
        var sight = Vector3.Lerp(eye, knee, share);
        var aside = Flat(root - sight).Length() - 0.5f * reach - 0.3f;
        var above = sight.Y - root.Y - 1.2f * reach;
        var beyond = (share - 0.98f) * way.Length();
        return float.Lerp(1, Math.Clamp(Math.Max(Math.Max(aside, above), beyond) * 3, 0, 1), counts);
    }

    private static float LeftAround(Vector4 somebody, Vector3 root, float room) =>
        somebody.W == 0 ? 1 : float.Lerp(1, Math.Clamp((Flat(root - somebody.AsVector3()).Length() - room) * 3, 0, 1), somebody.W);

    private bool IsBesideWay(Vector3 somebody, Vector3 centre, float radius)
    {
        var way = Flat(somebody - eye);
        var share = Math.Clamp(Vector2.Dot(Flat(centre - eye), way) / Math.Max(way.LengthSquared(), 0.01f), 0, 1);
        return (Flat(centre - eye) - way * share).Length() < radius + WidestWay;
    }

    private static Vector3 KneesOf(Vector4 somebody) => new(somebody.X, somebody.Y - ToTheirKnees, somebody.Z);

    private static Vector2 Flat(Vector3 way) => new(way.X, way.Z);
}
