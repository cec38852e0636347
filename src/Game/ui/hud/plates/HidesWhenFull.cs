using Engine.Widgets;

namespace Brevant;

/// <summary>A gauge is seen only while something is missing, or shields what is there.</summary>
public sealed class HidesWhenFull : Component
{
    [Authored] private Image gauge = null!;
    [Authored] private Image shield = null!;
    [Authored] private GameObject shown = null!;

    protected override void OnLateFrame() => shown.SetActive(gauge.Fill < 1 || shield.Fill > 0);
}
