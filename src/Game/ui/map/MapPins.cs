using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows on the map where followed quests and lessons lead.</summary>
public sealed class MapPins : Component
{
    private const float Between = 0.5f;

    [Authored] private GameObject pin = null!;

    private readonly List<Vector3> places = [];
    private readonly List<GameObject> pins = [];
    private float countdown;

    public IReadOnlyList<Vector3> Places => places;

    protected override void OnEnabled() => countdown = 0;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0 || BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        countdown = Between;
        places.Clear();
        foreach (var quest in Scenes.FindAll<QuestDistance>())
        {
            if (quest.Place is { } place)
                places.Add(place);
        }
        NavigatorPopup.AddPlaces(places);
        while (pins.Count < places.Count)
            pins.Add(pin.Copy(GameObject, active: false));
        var room = ((RectTransform)Transform).Rect.Size;
        for (var i = 0; i < pins.Count; i++)
        {
            if (i < places.Count)
                pins[i].Transform.LocalPosition = UIMinimapRenderer.Locate(map, places[i], room);
            pins[i].SetActive(i < places.Count);
        }
    }
}
