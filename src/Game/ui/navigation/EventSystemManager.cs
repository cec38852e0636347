/*
 * Readies an event system whenever a scene opens while this component is enabled: it finds one or
 * creates it, announces it and then has UISendNavigationSetup update the navigation events.
 */
namespace Torvane;

/// <summary>Sees to it that each scene has one event system.</summary>
public partial class EventSystemManager : Component
{
    public static event Action? onEventSystemReady;

    public static EventSystem? CurrentEventSystem { get => field.Exists() ? field : null; private set; }

    protected override void OnEnabled() => Scenes.Opened += OnSceneLoaded;

    protected override void OnDisabled() => Scenes.Opened -= OnSceneLoaded;

    private static void OnSceneLoaded(Scene scene)
    {
        CurrentEventSystem = Scenes.FindFirst<EventSystem>() ?? new GameObject("EventSystem").Add<EventSystem>();
        // Off before the listeners run, so the update below starts from a known state.
        CurrentEventSystem.sendNavigationEvents = false;
        onEventSystemReady?.Invoke();
        UISendNavigationSetup.UpdateSendNavigationEvents();
    }
}
