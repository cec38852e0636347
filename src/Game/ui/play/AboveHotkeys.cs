using Engine.Widgets;

namespace Brevant;

/// <summary>Stands right above the hotkeys. While anything does, hints stand on top of it.</summary>
public sealed class AboveHotkeys : Component
{
    private static readonly LiveList<AboveHotkeys> all = [];

    public static bool IsAny => all.Count > 0;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
