using Torvane;

namespace Brevant;

/// <summary>Whoever has fallen has his name right on him. Higher up it would seem to belong to who stands behind him. A sign
/// beside it tells that he needs help.</summary>
public sealed class SinksWithFallen : Component
{
    public const float Depth = 1.7f; // metres

    private const float Speed = 2.2f; // as he falls

    [Authored] private GameObject sign = null!;

    private BaseCharacterEntity? owner;
    private float sunk;

    protected override void OnFrame()
    {
        owner ??= GetInParent<BaseCharacterEntity>();
        var hasFallen = owner.Exists() && owner.IsDead();
        sign.SetActive(hasFallen);
        var wanted = hasFallen ? Depth : 0;
        if (sunk == wanted)
            return;
        var step = Math.Clamp(wanted - sunk, -Speed * Time.Delta, Speed * Time.Delta);
        sunk += step;
        Transform.Position -= new Vector3(0, step, 0);
    }
}
