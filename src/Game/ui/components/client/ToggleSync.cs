/*
 * Listens to the toggles below each group and, when one goes on, switches on its namesake in the
 * other groups.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Toggles of one name in several groups are switched on together.</summary>
public partial class ToggleSync : Component
{
    public ToggleGroup[] toggleGroups = [];

    protected override void OnStarted()
    {
        foreach (var group in toggleGroups)
        {
            foreach (var toggle in group.GameObject.GetAllInChildren<Toggle>())
                toggle.onValueChanged.Add(isOn => Follow(group, toggle, isOn));
        }
    }

    private void Follow(ToggleGroup source, Toggle toggle, bool isOn)
    {
        // Going off isn't passed on; only the choice itself is.
        if (!isOn)
            return;
        foreach (var group in toggleGroups)
        {
            // A group without that name is left as it is.
            if (group != source && group.Transform.Find(toggle.GameObject.Name)?.GameObject.Get<Toggle>() is { } same && same != toggle)
                same.IsOn = true;
        }
    }
}
