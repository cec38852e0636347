using Torvane;

namespace Brevant;

/// <summary>Whoever has fallen has his name right above him, not where his head was.</summary>
public sealed class SinksWithFallen : Component
{
    public const float Depth = 1.2f; // metres

    private BaseCharacterEntity? owner;
    private bool isDown;

    protected override void OnFrame()
    {
        owner ??= GetInParent<BaseCharacterEntity>();
        if (!owner.Exists() || owner.IsDead() == isDown)
            return;
        isDown = !isDown;
        Transform.Position += new Vector3(0, isDown ? -Depth : Depth, 0);
    }
}
