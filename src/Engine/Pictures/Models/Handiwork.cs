using System.Numerics;

namespace Engine.Pictures;

/// <summary>What people have built, as one sees it from near. Each material is known by the name of its colour.</summary>
internal static class Handiwork
{
    public static bool Shows(ModelShape shape) => shape.laid || Shingles.AreOn(shape) || Plaster.IsOn(shape) || Straw.IsIn(shape) || Timber.IsOf(shape) || WornStone.IsHewn(shape) || OldBone.Is(shape);

    /// <param name="plain">Isn't changed.</param>
    /// <param name="up">Seen from the shape.</param>
    public static Solid Make(ModelShape shape, Solid plain, Vector3 up, IEnumerable<ModelShape> others)
    {
        if (!shape.laid && !OldBone.Is(shape) && WornStone.IsHewn(shape))
            return WornStone.Make(shape, plain);
        var solid = plain.Copy();
        if (shape.laid)
            Masonry.Lay(solid, up, shape.at.Y);
        else if (Shingles.AreOn(shape))
            Shingles.Lay(solid, up);
        else if (Plaster.IsOn(shape))
            solid = Plaster.Lay(plain, up, Sills.Find(shape, others));
        else if (Straw.IsIn(shape))
            Straw.Lay(shape, solid);
        else if (OldBone.Is(shape))
            OldBone.Crack(shape, solid);
        else
            solid = Timber.Hew(shape, solid, up);
        solid.LightRest(1);
        return solid;
    }
}
