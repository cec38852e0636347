using System.Numerics;
using Engine.Pictures;

namespace Torvane;

internal sealed class RisingAnimal(SmallAnimal kind, Terrain terrain, Transform body) : PassingAnimal(kind, terrain, body)
{
    private const float Seconds = 7;

    private Vector3 velocity;
    private Vector3 wanted;

    protected override bool TryBegin(Vector3 spot, Vector3 player)
    {
        var away = Vector3.Normalize((spot - player) with { Y = 0 } + new Vector3(0.001f, 0, 0));
        var aside = new Vector3(Chance() - 0.5f, Chance() * 0.3f, Chance() - 0.5f);
        Body.Position = spot + new Vector3(aside.X * 3, Kind.height, aside.Z * 3);
        velocity = Vector3.UnitY * 2 + aside * 2;
        wanted = Vector3.Normalize(away + aside + Vector3.UnitY * 0.35f) * Kind.speed * (0.85f + Chance() * 0.3f);
        return true;
    }

    protected override bool Move(Vector3 player)
    {
        velocity += (wanted - velocity) * Math.Min(1, Time.Delta * 1.4f);
        Body.Position += velocity * Time.Delta;
        Body.Rotation = Angles.FromEuler(-velocity.Y * 5, MathF.Atan2(velocity.X, velocity.Z) * 180 / MathF.PI, 0);
        return Age < Seconds;
    }
}
