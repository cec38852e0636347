/*
 * Keeps the game objects of the enabled components in one static list and, whenever one comes or
 * goes, switches gamepads and navigation events over to the widgets for as long as the list is not
 * empty.
 */
using Engine.Devices;

namespace Torvane;

/// <summary>While it is enabled, arrow keys and gamepads move the focus and not the character.</summary>
public partial class UISendNavigationSetup : Component
{
    public static LiveList<GameObject> EnabledComponents { get; } = [];

    public static bool IsBlockController() => EnabledComponents.Count > 0;

    public static void UpdateSendNavigationEvents()
    {
        // Entries that no longer exist would otherwise keep the count above zero.
        EnabledComponents.RemoveAll(item => !item.Exists());
        Gamepads.AreForWidgets = EnabledComponents.Count > 0;
        EventSystemManager.CurrentEventSystem?.sendNavigationEvents = EnabledComponents.Count > 0;
    }

    protected override void OnEnabled()
    {
        EnabledComponents.Add(GameObject);
        UpdateSendNavigationEvents();
    }

    protected override void OnDisabled()
    {
        EnabledComponents.Remove(GameObject);
        UpdateSendNavigationEvents();
    }
}
