using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Whoever dozes on the ground has his name and his sign right above him, not where he would stand. Beasts have it over their heads.</summary>
[HookOrder(Frame = 51)] // when his clip has moved him
public sealed class SinksWithHead : Component
{
    private const float Nod = 0.25f;
    private const float Speed = 5;
    private const float Rest = 0.01f;

    /// <summary>A beast carries its head far before its feet.</summary>
    [Authored] private bool isBeast;

    private ModelView? body;
    private Transform? head;
    private bool wasSeen;
    private Vector3 standing;
    private float aboveHead;

    protected override void OnStarted()
    {
        standing = Transform.LocalPosition;
        body = MainLoop.HasWindow && Transform.Parent is { } somebody ? BodyView.Find(somebody.GameObject) : null;
        head = body?.FindBone("Head");
        if (body?.Model?.Skeleton is { } bones && bones.Find("Head") is >= 0 and var bone)
            aboveHead = standing.Y - (body.Transform.ToWorld(bones.Rest[bone]).Y - Transform.Parent!.Position.Y);
    }

    protected override void OnFrame()
    {
        // Whoever isn't seen keeps his last pose, and may have stood up since.
        var isNew = !wasSeen;
        wasSeen = body is { IsSeen: true };
        if (!wasSeen || !head.Exists() || Transform.Parent is not { } somebody)
            return;
        var wanted = standing with { Y = head.Position.Y - somebody.Position.Y + aboveHead };
        if (isBeast)
            wanted = somebody.ToLocal(head.Position) with { Y = wanted.Y };
        else if (wanted.Y > standing.Y - Nod)
            wanted = standing;
        var at = Transform.LocalPosition;
        if (at != wanted)
            Transform.LocalPosition = isNew || Vector3.Distance(at, wanted) < Rest ? wanted : Vector3.Lerp(at, wanted, Math.Min(1, Speed * Time.Delta));
    }
}
