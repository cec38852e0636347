/*
 * Collects up to eight standing places, nearest first, and hands them to a shader. Clear must come
 * before a new round of Add calls, or the old places stay in; Set then sends what has been
 * gathered.
 */
using System.Numerics;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>Where people and beasts near the camera stand: the ground is darker there, also in the shade.</summary>
internal sealed class Feet
{
    private const float Farthest = 30;
    private const float Narrowest = 0.66f;
    private const float Widest = 1.4f;

    private readonly Vector4[] places = new Vector4[8];
    private readonly float[] distances = new float[8];
    private int count;

    public void Clear() => count = 0;

    /// <summary>Takes the nearest. Clothes stand where their wearer does.</summary>
    public void Add(View view, Mesh mesh, Vector3 eye)
    {
        if (mesh.BoneCount < 2 || view is not ModelView { Model.wornBy: null, Absence: < 1 })
            return;
        var place = view.Transform.Position;
        var distance = Vector3.Distance(place, eye);
        var at = count;
        while (at > 0 && distances[at - 1] > distance)
            at--;
        if (at == places.Length || distance > Farthest)
            return;
        // Once all eight are taken the count stays, and the shift below drops the farthest.
        count = Math.Min(count + 1, places.Length);
        for (var i = count - 1; i > at; i--)
            (places[i], distances[i]) = (places[i - 1], distances[i - 1]);
        // The width shrinks to nothing between 26 and 30, so that no spot appears at once: at 28
        // it is halved, (30 - 28) * 0.25 = 0.5.
        var width = Math.Clamp(mesh.HalfSize.Z * view.Transform.Scale.Z, Narrowest, Widest);
        (places[at], distances[at]) = (new Vector4(place, width * Math.Min((Farthest - distance) * 0.25f, 1)), distance);
    }

    public void Set(ShaderProgram program)
    {
        program.Set("feetCount", count);
        program.Set("feet", places);
    }
}
