using Engine.Widgets;

namespace Toolkit;

/// <summary>Makes copied cells selectable, one at a time with toggles, or by plain clicks.</summary>
internal static class CellClicks
{
    /// <summary>The group may have none that is on.</summary>
    public static ToggleGroup MakeGroup(Transform container)
    {
        var group = container.GameObject.GetOrAdd<ToggleGroup>();
        group.AllowsNone = true;
        return group;
    }

    public static void Join(Component cell, ToggleGroup group, Action<bool> onChanged)
    {
        var toggle = cell.GetOrAdd<Toggle>();
        toggle.Group = group;
        toggle.SetSilently(false);
        toggle.onValueChanged.Add(onChanged);
    }

    public static void OnClick(Component cell, Action onClick) => cell.GetOrAdd<Button>().onClick.Add(onClick);
}
