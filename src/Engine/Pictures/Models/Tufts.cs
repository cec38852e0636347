using System.Numerics;

namespace Engine.Pictures;

/// <summary>What a crown is heaped up of: balls around a ball of radius 1, with dark creases between them.</summary>
internal sealed class Tufts
{
    private const float Deepest = 0.7f;
    private const float Middling = 0.9f;

    private readonly Ball[] balls;
    private readonly float heaped;

    /// <param name="heaped">How far they stand out of one another: right before the eye a high one would be a ring of leaves beside a bald ball.</param>
    public Tufts(ModelShape shape, float heaped = 1)
    {
        this.heaped = heaped;
        var chance = new Dice(shape.at + shape.size);
        balls = new Ball[shape.Hangs ? Math.Clamp(5 + (int)(2 * shape.size.X), 6, 18) : Math.Clamp(5 + (int)(1.8f * shape.size.X), 6, 11)];
        var distance = 0.5f + 0.011f * balls.Length;
        var (aside, wider) = shape.Hangs ? (0, 0.12f) : (0.3f, 0.45f);
        for (var i = 0; i < balls.Length; i++)
        {
            var way = GoldenSpiral.WayOf(i, balls.Length, chance.Around(0.1f), chance.Around(0.3f));
            balls[i] = new Ball(way * (distance * (1 + chance.Around(aside))), (1.03f - distance) * (1 + chance.Around(wider)), 1 + chance.Around(0.06f));
        }
    }

    /// <summary>Where the surface lies on this way from the middle, which way it looks, how bright it is, and the middle of its ball.</summary>
    public (Vector3 Place, Vector3 Normal, float Light, Vector3 Middle) At(Vector3 way)
    {
        var (far, normal, light, middle) = (Deepest, way, 1f, Vector3.Zero);
        foreach (var ball in balls)
        {
            var along = Vector3.Dot(ball.Centre, way);
            var room = along * along - ball.Centre.LengthSquared() + ball.Radius * ball.Radius;
            if (along <= 0 || room <= 0 || along + MathF.Sqrt(room) is var found && found <= far)
                continue;
            (far, light, middle) = (found, ball.Light, ball.Centre);
            normal = way + Vector3.Normalize(way * found - ball.Centre) * 0.9f;
        }
        var open = Math.Clamp((far - Deepest) / (1 - Deepest), 0, 1);
        return (way * float.Lerp(Middling, far, heaped), normal, light * (0.7f + 0.36f * open), middle);
    }

    private readonly record struct Ball(Vector3 Centre, float Radius, float Light);
}
