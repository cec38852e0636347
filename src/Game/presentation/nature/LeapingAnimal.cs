/*
 * Throws a body in one arc to a point 1.1 m away in a random direction, with a splash at both
 * ends. TryBegin sets the start and the way, and Move places the body by Age; after the arc Move
 * returns false, and the base class shrinks the body away.
 */
using Engine.Pictures;

namespace Torvane;

internal sealed class LeapingAnimal(SmallAnimal kind, Terrain terrain, Transform body) : PassingAnimal(kind, terrain, body)
{
    private const float Length = 1.1f;
    private const float Seconds = 0.9f;

    /// <summary>
    /// Hangs on the body's parent, so it is neither scaled nor switched off with the body.
    /// </summary>
    private readonly Particles? splash = kind.splash?.Copy(body.Parent!.GameObject).Get<Particles>();
    private Vector3 start;
    private Vector3 way;
    private bool isIn;

    protected override bool TryBegin(Vector3 spot, Vector3 player)
    {
        var (sine, cosine) = MathF.SinCos(Chance() * MathF.Tau);
        (start, way, isIn) = (spot, new Vector3(sine, 0, cosine) * Length, false);
        Body.Position = spot;
        Splash(spot);
        return true;
    }

    protected override bool Move(Vector3 player)
    {
        var share = Age / Seconds;
        if (share >= 1)
        {
            if (!isIn)
                Splash(start + way);
            // Move is still called while the body shrinks; this keeps the second splash from
            // playing again.
            isIn = true;
            Body.Position = start + way - Vector3.UnitY;
            return false;
        }
        // The arc is highest half way, where 4 * 0.5 * 0.5 gives the whole of Kind.height.
        Body.Position = start + way * share + Vector3.UnitY * (Kind.height * 4 * share * (1 - share) - 0.08f);
        Body.Rotation = Angles.FromEuler(-70 + 140 * share, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
        return true;
    }

    private void Splash(Vector3 place)
    {
        if (splash is null)
            return;
        splash.Transform.Position = place;
        splash.Play();
    }
}
