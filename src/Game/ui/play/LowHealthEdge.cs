using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Reddens the edge of the picture, the more the less health is left. It comes and goes slowly, so that it never flickers.</summary>
public sealed class LowHealthEdge : Component
{
    private const float Begins = 0.35f; // of all health
    private const float ChangeASecond = 0.8f;

    [Authored] private Image edge = null!;

    private float seen;

    protected override void OnFrame()
    {
        var wanted = GameInstance.PlayingCharacterEntity is { MaxHp: > 0 } player && player.Exists() && !player.IsDead()
            ? Math.Clamp(1 - player.CurrentHp / (Begins * player.MaxHp), 0, 1)
            : 0;
        if (wanted == seen)
            return;
        var step = ChangeASecond * Time.Delta;
        seen = Math.Clamp(wanted, seen - step, seen + step);
        edge.Opacity = MathF.Sqrt(seen) * 0.8f;
        edge.GameObject.SetActive(seen > 0);
    }
}
