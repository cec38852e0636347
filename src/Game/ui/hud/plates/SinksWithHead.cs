using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Whoever dozes on the ground has his name and his sign right above him, not where he would stand.</summary>
[HookOrder(Frame = 51)] // when his clip has moved him
public sealed class SinksWithHead : Component
{
    private const float AboveHead = 0.6f; // metres
    private const float Nod = 0.25f;
    private const float Speed = 5;

    private ModelView? body;
    private Transform? head;
    private bool wasSeen;
    private float standing;

    protected override void OnStarted()
    {
        standing = Transform.LocalPosition.Y;
        body = MainLoop.HasWindow && Transform.Parent is { } somebody ? BodyView.Find(somebody.GameObject) : null;
        head = body?.FindBone("Head");
    }

    protected override void OnFrame()
    {
        // Whoever isn't seen keeps his last pose, and may have stood up since.
        var isNew = !wasSeen;
        wasSeen = body is { IsSeen: true };
        if (!wasSeen || !head.Exists() || Transform.Parent is not { } somebody)
            return;
        var wanted = head.Position.Y - somebody.Position.Y + AboveHead;
        if (wanted > standing - Nod)
            wanted = standing;
        var at = Transform.LocalPosition;
        if (at.Y != wanted)
            Transform.LocalPosition = at with { Y = isNew || MathF.Abs(at.Y - wanted) < 0.01f ? wanted : Numbers.Lerp(at.Y, wanted, Math.Min(1, Speed * Time.Delta)) };
    }
}
