/*
 * Moves an animal about one spot, its haunt, on a path made of sines. TryBegin keeps the haunt and
 * a random phase; from then on Find works out the place from Age, so no velocity is stored and the
 * path cannot drift off. Move ends the visit once the player is too far away, and Prominence makes
 * the body smaller near the camera.
 */
using Engine.Pictures;

namespace Torvane;

internal sealed class FlittingAnimal(SmallAnimal kind, Terrain terrain, Transform body) : PassingAnimal(kind, terrain, body)
{
    private const float Reach = 1.4f;
    private const float FullSizeFrom = 7; // metres from the camera; nearer, a spark would be a lump
    private const float FacesWidth = 0.6f; // of two who talk, from the middle

    private Vector3 haunt;
    private float phase;

    protected override float Prominence
    {
        get
        {
            if (Camera.Main is not { } camera)
                return 1;
            var eye = camera.Transform.Position;
            var size = Math.Min(1, Vector3.Distance(eye, Body.Position) / FullSizeFrom) * (camera.Focus is { } shown ? FindRoom(eye, shown) : 1);
            // A blinking one is dark while the sine is below -0.6 and at its full size above -0.1.
            return Kind.blinks ? size * Math.Clamp(MathF.Sin(Age * 1.7f + phase) * 2 + 1.2f, 0, 1) : MathF.Sqrt(size);
        }
    }

    protected override bool TryBegin(Vector3 spot, Vector3 player)
    {
        (haunt, phase) = (spot, Chance() * 20);
        Body.Position = Find(0);
        return true;
    }

    protected override bool Move(Vector3 player)
    {
        var place = Find(Age);
        Face(place - Body.Position);
        Body.Position = place;
        return Vector3.Distance(place, player) < Kind.distance.Y * 1.5f;
    }

    // Nothing flutters before faces.
    private float FindRoom(Vector3 eye, Vector3 shown)
    {
        // Share is how far along the line from the eye to the focus the animal is. Up to 0.6 m
        // beside that line it gets no room, at 0.9 m half, from 1.2 m on all.
        var (way, to) = (Body.Position - eye, shown - eye);
        var share = Vector3.Dot(way, to) / Math.Max(to.LengthSquared(), 0.01f);
        return share is > 0 and < 1.1f ? Math.Clamp((way - to * share).Length() / FacesWidth - 1, 0, 1) : 1;
    }

    private Vector3 Find(float age)
    {
        var time = age * Kind.speed + phase;
        // Squeezes each step into its first fifth: 3.1 becomes 3.5, and from 3.2 on it is 4, so
        // the animal stands still until the next step.
        if (Kind.darts)
            time = MathF.Floor(time) + Math.Min(1, (time - MathF.Floor(time)) * 5);
        var flutter = Kind.darts || Kind.blinks ? 0 : MathF.Sin(age * 11 + phase) * 0.04f;
        return haunt + new Vector3(
            MathF.Sin(time * 0.83f) * Reach,
            Kind.height * (1 + MathF.Sin(time * 1.37f) * 0.45f) + flutter,
            MathF.Cos(time * 0.61f) * Reach);
    }
}
