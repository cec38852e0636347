using System.Numerics;

namespace Engine.Pictures;

public readonly record struct PlantPlace(Vector3 Position, float Yaw, float Scale, int Model)
{
    /// <summary>Of what hangs: metres out for each down, as the face behind it.</summary>
    public float Lean { get; init; }

    internal float Height => Scale * (0.86f + Chance(29) * 0.3f);

    /// <summary>
    /// No two trees are equally tall, and hardly one is upright. Side by side in a wood they differ most, or they would be a row: some are
    /// broad and low and others slender, and a few have begun to fall. None is wider than the room that it was given.
    /// </summary>
    internal Matrix4x4 Stand(bool isInWood = false)
    {
        const float farthestLean = 0.075f, falling = 0.13f;
        var (width, height, lean) = (Scale, Height, Chance(13) * farthestLean);
        if (isInWood)
            (width, height, lean) = (Scale * (1 - Chance(29) * 0.26f), Scale * (0.64f + Chance(29) * 0.56f), lean + MathF.Pow(Chance(19), 4) * falling);
        var (sin, cos) = MathF.SinCos(Chance(7) * MathF.Tau);
        var place = Matrix4x4.CreateScale(width, height, width)
            * Matrix4x4.CreateRotationY(Yaw * MathF.PI / 180)
            * Matrix4x4.CreateFromQuaternion(Quaternion.CreateFromAxisAngle(new Vector3(sin, 0, cos), lean));
        place.Translation = Position;
        return place;
    }

    internal Matrix4x4 Hang()
    {
        var place = Matrix4x4.CreateScale(Scale) * (Matrix4x4.Identity with { M23 = -Lean }) * Matrix4x4.CreateRotationY(Yaw * MathF.PI / 180);
        place.Translation = Position;
        return place;
    }

    internal Matrix4x4 StandStraight()
    {
        var place = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(Yaw * MathF.PI / 180);
        place.Translation = Position;
        return place;
    }

    /// <summary>Its own shade of the colour of its kind, a little towards the sun or towards the sky: farther apart one of a wood would shout.</summary>
    internal Colour Tint(bool isStone)
    {
        var (light, warmth) = (0.88f + Chance(41) * 0.18f, Chance(53) * 0.4f - 0.1f);
        if (isStone)
            warmth *= 0.2f; // it would be painted
        return new Colour(light * (1 + warmth * 0.17f), light * (1 - warmth * 0.12f), light * (1 - warmth * 0.17f));
    }

    /// <summary>What makes its own of the colour in which its kind is painted.</summary>
    internal Colour Hue(List<Colour> hues)
    {
        if (hues.Count == 0)
            return Colour.White;
        var (own, painted) = (hues[(int)(Chance(61) * hues.Count)], hues[0]);
        return new Colour(own.R / painted.R, own.G / painted.G, own.B / painted.B);
    }

    // The way it's turned is chance enough.
    private float Chance(int stir) => Yaw * stir % 17 / 17;
}
