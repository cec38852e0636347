using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows on a map where followed quests and lessons lead, and who has work.</summary>
public sealed class MapPins : Component
{
    private const float Between = 0.5f;

    // A pin stands on its place, and is seen whole at the rim.
    private const float HalfPin = 11;
    private const float PinHeight = 26;

    [Authored] private GameObject pin = null!;
    [Authored] private GameObject? work;

    /// <summary>Of a map that shows only what is around the player. Pins farther off stand at its rim.</summary>
    [Authored] private RectTransform? window;

    private readonly List<Vector3> places = [];
    private readonly List<Vector3> offers = [];
    private readonly List<GameObject> pins = [];
    private readonly List<GameObject> signs = [];
    private float countdown;

    public IReadOnlyList<Vector3> Places => places;

    protected override void OnEnabled() => countdown = 0;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0 && window is null || BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        if (countdown <= 0)
        {
            countdown = Between;
            FindPlaces();
        }
        var room = ((RectTransform)Transform).Rect.Size;
        if (work is not null)
            Show(signs, work, offers, map, room);
        Show(pins, pin, places, map, room);
        if (window is not null && GameInstance.PlayingCharacterEntity is { } player && player.Exists())
            KeepInside(window.Rect.Size / 2, UIMinimapRenderer.Locate(map, player.EntityTransform.Position, room));
    }

    private void FindPlaces()
    {
        places.Clear();
        foreach (var quest in Scenes.FindAll<QuestDistance>())
        {
            if (quest.Place is { } place)
                places.Add(place);
        }
        NavigatorPopup.AddPlaces(places);
        if (work is null)
            return;
        offers.Clear();
        foreach (var sign in Scenes.FindAll<NpcQuestIndicator>())
        {
            if (sign.haveNewQuestsIndicator is { ActiveSelf: true } && sign.npcEntity is { } somebody && somebody.Exists())
                offers.Add(somebody.EntityTransform.Position);
        }
    }

    private void Show(List<GameObject> shown, GameObject template, List<Vector3> where, BaseMapInfo map, Vector2 room)
    {
        while (shown.Count < where.Count)
            shown.Add(template.Copy(GameObject, active: false));
        for (var i = 0; i < shown.Count; i++)
        {
            if (i < where.Count)
                shown[i].Transform.LocalPosition = UIMinimapRenderer.Locate(map, where[i], room);
            shown[i].SetActive(i < where.Count);
        }
    }

    private void KeepInside(Vector2 half, Vector3 middle)
    {
        for (var i = 0; i < places.Count; i++)
        {
            var away = pins[i].Transform.LocalPosition - middle;
            pins[i].Transform.LocalPosition = middle + new Vector3(
                Math.Clamp(away.X, HalfPin - half.X, half.X - HalfPin), Math.Clamp(away.Y, 2 - half.Y, half.Y - PinHeight), 0);
        }
    }
}
