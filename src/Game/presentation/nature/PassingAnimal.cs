using Engine.Pictures;

namespace Torvane;

/// <summary>One body that is used again and again, each time for another animal. It grows out of the grass and is lost in it.</summary>
internal abstract class PassingAnimal(SmallAnimal kind, Terrain terrain, Transform body)
{
    private const float SecondsToShow = 0.4f;
    private const float Farthest = 60;

    private readonly Vector3 fullSize = body.LocalScale;
    private float shown;

    public bool IsAbout { get; private set; }

    protected SmallAnimal Kind { get; } = kind;

    protected Terrain Terrain { get; } = terrain;

    protected Transform Body { get; } = body;

    /// <summary>Seconds since it came.</summary>
    protected float Age { get; private set; }

    /// <summary>Turns it down if there is no room for it.</summary>
    public bool TryCome(Vector3 spot, Vector3 player)
    {
        if (!TryBegin(spot, player))
            return false;
        (IsAbout, Age, shown) = (true, 0, 0);
        Body.LocalScale = fullSize * 0.01f;
        Body.GameObject.SetActive(true);
        return true;
    }

    public void Live(Vector3 player, bool isAwake)
    {
        Age += Time.Delta;
        var stays = Move(player) && isAwake && Vector3.Distance(Body.Position, player) < Farthest;
        shown = Math.Clamp(shown + (stays ? 1 : -1) * Time.Delta / SecondsToShow, 0, 1);
        Body.LocalScale = fullSize * Math.Max(0.01f, shown * Prominence);
        if (!stays && shown <= 0)
            Leave();
    }

    public void Leave()
    {
        IsAbout = false;
        Body.GameObject.SetActive(false);
    }

    protected virtual float Prominence => 1;

    protected abstract bool TryBegin(Vector3 spot, Vector3 player);

    /// <summary>False once it has nothing left to do here.</summary>
    protected abstract bool Move(Vector3 player);

    protected void Face(Vector3 way)
    {
        if (way.X * way.X + way.Z * way.Z > 1e-6f)
            Body.Rotation = Angles.FromEuler(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
    }

    protected Vector3 OnGround(Vector3 place) => place with { Y = Terrain.HeightAt(place.X, place.Z) };

    protected static float Chance() => SharedRandom.Unit;
}
