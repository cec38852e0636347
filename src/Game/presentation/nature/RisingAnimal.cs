/*
 * Keeps a bird on the ground until the player comes too near or its patience ends, then flies it
 * away from him. The state is in leftAt: 0 while it sits, afterwards the Age at which it took off.
 * Move calls Fly once to change the visible child, then steers by velocity until its time in the
 * air is over.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Its body's first child is the bird at rest, the second the one in flight.</summary>
internal sealed class RisingAnimal(SmallAnimal kind, Terrain terrain, Transform body) : PassingAnimal(kind, terrain, body)
{
    private const float Width = 1.6f; // of a flock on the ground
    private const float Patience = 30;
    private const float SecondsInTheAir = 7;

    private Vector3 velocity;
    private float shyness;
    private float leftAt;

    protected override bool TryBegin(Vector3 spot, Vector3 player)
    {
        // Water up to Kind.height deep is accepted, so that waders can stand in it.
        if (Terrain.FindWater(spot) is { } water && water > spot.Y + Kind.height)
            return false;
        (shyness, leftAt) = (Kind.distance.X * (0.75f + Chance() * 0.25f), 0);
        // A flock is given one common spot, so each bird is moved up to 1.6 m along both axes.
        var aside = new Vector3(Chance() - 0.5f, 0, Chance() - 0.5f) * (Kind.count > 1 ? Width * 2 : 0);
        Body.Position = OnGround(spot + aside);
        Body.Rotation = Angles.FromEuler(0, Chance() * 360, 0);
        Fly(false);
        return true;
    }

    protected override bool Move(Vector3 player)
    {
        if (leftAt <= 0)
        {
            if (Vector3.Distance(Body.Position, player) > shyness && Age < Patience)
                return true;
            leftAt = Age;
            velocity = new Vector3(0, 2.4f, 0);
            Fly(true);
        }
        // The small X keeps Normalize from getting a zero vector when the player is exactly above
        // or below.
        var away = Vector3.Normalize((Body.Position - player) with { Y = 0 } + new Vector3(0.001f, 0, 0));
        velocity += (Vector3.Normalize(away + Vector3.UnitY * 0.4f) * Kind.speed - velocity) * Math.Min(1, Time.Delta * 1.4f);
        Body.Position += velocity * Time.Delta;
        Body.Rotation = Angles.FromEuler(-velocity.Y * 5, MathF.Atan2(velocity.X, velocity.Z) * 180 / MathF.PI, 0);
        return Age - leftAt < SecondsInTheAir;
    }

    private void Fly(bool flies)
    {
        Body.Children[0].GameObject.SetActive(!flies);
        Body.Children[1].GameObject.SetActive(flies);
    }
}
