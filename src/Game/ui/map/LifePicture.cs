/*
 * Makes one sprite per model on first request and hands out the same one afterwards, framed by
 * what the skeleton contains.
 */
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Brevant;

/// <summary>Small pictures of whoever lives on a map: the face of a person, a beast as a whole.</summary>
internal static class LifePicture
{
    private const float AboveNeck = 0.13f;
    private const float Seen = 0.38f;

    private static readonly ConditionalWeakTable<Model, Sprite> known = [];

    public static Sprite? Find(GameObject? body) =>
        body?.GetInChildren<ModelView>(includeInactive: true)?.Model is { } model ? known.GetValue(model, Make) : null;

    private static Sprite Make(Model model)
    {
        var (head, mesh) = (model.Skeleton.Find("Head"), model.Mesh);
        // Without both bones it is shown whole.
        if (head < 0 || model.Skeleton.Find("GripR") < 0)
            return new() { Name = model.Name, model = model, turn = new(8, 125, 0) };
        var height = mesh.HalfSize.Y * 2;
        // Measured from the mesh's bottom: a head bone at 1.5 over a bottom at 0 gives 1.63, which
        // at height 1.8 is about 0.91 of the picture.
        var eyes = model.Skeleton.Rest[head].Y + AboveNeck - (mesh.Centre.Y - mesh.HalfSize.Y);
        return new() { Name = model.Name, model = model, turn = new(4, 155, 0), zoom = height / Seen, middle = new(0.5f, eyes / height) };
    }
}
