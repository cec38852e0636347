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

    /// <summary>How near to death the player is: 0 as long as there is nothing to worry about.</summary>
    internal static float FindDanger() =>
        GameInstance.PlayingCharacterEntity is { MaxHp: > 0 } player && player.Exists() && !player.IsDead()
            ? Math.Clamp(1 - player.CurrentHp / (Begins * player.MaxHp), 0, 1)
            : 0;

    protected override void OnFrame()
    {
        var wanted = FindDanger();
        if (wanted == seen)
            return;
        var step = ChangeASecond * Time.Delta;
        seen = Math.Clamp(wanted, seen - step, seen + step);
        edge.Opacity = Math.Min(MathF.Sqrt(seen) * 1.2f, 1);
        edge.GameObject.SetActive(seen > 0);
    }
}
