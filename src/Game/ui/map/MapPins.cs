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

    // Of the number on it, above its tip.
    private const float HeadHeight = 15;

    // Nearer to each other, neither of two could be read.
    private const float Apart = 18;
    private const float SignSize = 14;

    // From the middle of a pin's head, or of a sign.
    private const float Reach = 12;

    // Whoever stands there needs no pin, and sees which way he looks.
    private const float AroundPlayer = 20;

    private const float AroundFallen = 20;

    [Authored] private NumberedPin pin = null!;
    [Authored] private WorkMark? work;

    /// <summary>Of smiths and shops. Whoever of them has work is marked beside his sign.</summary>
    [Authored] private MapSigns? trades;

    /// <summary>Marks of friends who lie dead. Pins stand beside them.</summary>
    [Authored] private Transform fallen = null!;

    /// <summary>Of a map that shows only what is around the player. Pins farther off stand at its rim.</summary>
    [Authored] private RectTransform? window;

    private readonly List<(Vector3 At, int Number)> places = [];
    private readonly List<(Vector3 At, int Number)> lessons = [];
    private readonly List<(Vector3 At, bool IsNext)> offers = [];
    private readonly List<NumberedPin> pins = [];
    private readonly List<WorkMark> signs = [];
    private float countdown;

    /// <summary>With the row of the quest that leads there.</summary>
    public IReadOnlyList<(Vector3 At, int Number)> Places => places;

    /// <summary>What the pin there stands for, or who has the work that is marked there.</summary>
    internal Vector3? FindPlaceAt(Vector2 pixel)
    {
        var local = ((RectTransform)Transform).ToLocalPoint(pixel);
        for (var i = places.Count - 1; i >= 0; i--)
        {
            if (i < pins.Count && IsOn(pins[i], Vector3.UnitY * HeadHeight))
                return places[i].At;
        }
        for (var i = 0; i < signs.Count; i++)
        {
            if (IsOn(signs[i], default))
                return signs[i].Place;
        }
        return null;

        bool IsOn(Component mark, Vector3 middle)
        {
            var at = mark.Transform.LocalPosition + middle;
            return mark.GameObject.ActiveInHierarchy && Vector2.Distance(local, new(at.X, at.Y)) < Reach;
        }
    }

    protected override void OnEnabled() => countdown = 0;

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        countdown -= Time.UnscaledDelta;
        if (countdown <= 0)
        {
            countdown = Between;
            FindPlaces();
        }
        places.Clear();
        if (window is not null)
            QuestDistance.AddPlaces(places);
        else
            AddAllQuests();
        foreach (var lesson in lessons)
        {
            if (!HasPin(lesson.At))
                places.Add(lesson);
        }
        places.Sort(static (one, other) => other.Number.CompareTo(one.Number)); // the last is drawn above the others
        var room = ((RectTransform)Transform).Rect.Size;
        var middle = GameInstance.PlayingCharacterEntity is { } player && player.Exists()
            ? UIMinimapRenderer.Locate(map, player.EntityTransform.Position, room) : Vector3.Zero;
        if (work is not null)
            ShowOffers(work, map, room, middle);
        ShowPins(map, room, middle);
    }

    private void AddAllQuests()
    {
        foreach (var (_, number, place) in QuestsOnMap.Find())
            places.Add((place, number));
    }

    // A lesson may teach a quest that has no row beside the world.
    private bool HasPin(Vector3 place)
    {
        foreach (var (at, _) in places)
        {
            if (at == place)
                return true;
        }
        return false;
    }

    private void FindPlaces()
    {
        lessons.Clear();
        NavigatorPopup.AddPlaces(lessons);
        if (work is null)
            return;
        offers.Clear();
        var next = NextStep.Find();
        AddOffer(next, isNext: true); // the others make room for it
        foreach (var sign in NpcQuestIndicator.All)
        {
            if (sign != next)
                AddOffer(sign, isNext: false);
        }
    }

    private void AddOffer(NpcQuestIndicator? sign, bool isNext)
    {
        if (sign is { Offer: not null, npcEntity: { } somebody } && somebody.Exists())
            offers.Add((somebody.EntityTransform.Position, isNext));
    }

    // Where several stand together one sign is enough.
    private void ShowOffers(WorkMark template, BaseMapInfo map, Vector2 room, Vector3 middle)
    {
        var count = 0;
        foreach (var (offer, isNext) in offers)
        {
            var at = UIMinimapRenderer.Locate(map, offer, room);
            at = trades?.KeepOff(at) ?? at;
            if (IsAtPlayer(at, middle) || !IsSeenWhole(at, middle) || IsNearSign(at, count) || IsBehindPin(at))
                continue;
            if (signs.Count == count)
                signs.Add(template.GameObject.Copy(GameObject, active: true).Get<WorkMark>()!);
            signs[count].Transform.LocalPosition = at;
            signs[count].IsNext = isNext;
            signs[count].Place = offer;
            signs[count++].GameObject.SetActive(true);
        }
        for (; count < signs.Count; count++)
            signs[count].GameObject.SetActive(false);
    }

    private bool IsSeenWhole(Vector3 at, Vector3 middle)
    {
        if (window is null)
            return true;
        var (half, away) = (window.Rect.Size / 2 - new Vector2(SignSize / 2), Vector3.Abs(at - middle));
        return away.X <= half.X && away.Y <= half.Y;
    }

    private bool IsBehindPin(Vector3 at)
    {
        foreach (var other in pins)
        {
            if (other.GameObject.ActiveSelf && Vector3.Distance(other.Transform.LocalPosition + Vector3.UnitY * PinHeight / 2, at) < SignSize)
                return true;
        }
        return false;
    }

    private bool IsNearSign(Vector3 at, int count)
    {
        for (var i = 0; i < count; i++)
        {
            if (Vector3.Distance(signs[i].Transform.LocalPosition, at) < SignSize)
                return true;
        }
        return false;
    }

    private void ShowPins(BaseMapInfo map, Vector2 room, Vector3 middle)
    {
        while (pins.Count < places.Count)
            pins.Add(pin.GameObject.Copy(GameObject, active: false).Get<NumberedPin>()!);
        for (var i = pins.Count - 1; i >= 0; i--)
        {
            if (i >= places.Count)
            {
                pins[i].GameObject.SetActive(false);
                continue;
            }
            var at = KeepInside(KeepOffPlayer(UIMinimapRenderer.Locate(map, places[i].At, room), middle), middle);
            at = KeepInside(KeepOffFallen(KeepApart(at, i, middle)), middle);
            pins[i].Number = places[i].Number;
            pins[i].Transform.LocalPosition = at;
            pins[i].GameObject.SetActive(!IsAtPlayer(at, middle));
        }
    }

    private bool IsAtPlayer(Vector3 at, Vector3 middle) => window is not null && Vector3.Distance(at, middle) < AroundPlayer;

    // On the whole map both are to be seen.
    private Vector3 KeepOffPlayer(Vector3 at, Vector3 middle)
    {
        var away = at + Vector3.UnitY * PinHeight / 2 - middle;
        return window is not null || away.Length() >= AroundPlayer ? at
            : at + (away.Length() < 0.01f ? Vector3.UnitY : Vector3.Normalize(away)) * (AroundPlayer - away.Length());
    }

    // Those above it have their places already. In a corner there is room on one side only.
    private Vector3 KeepApart(Vector3 at, int index, Vector3 middle)
    {
        for (var i = index + 1; i < places.Count; i++)
        {
            var other = pins[i].Transform.LocalPosition;
            var away = at - other;
            if (away.Length() >= Apart)
                continue;
            away = (away.Length() < 0.01f ? Vector3.UnitX : Vector3.Normalize(away)) * Apart;
            for (var side = 0; side < 4; side++, away = new(-away.Y, away.X, 0))
            {
                at = KeepInside(other + away, middle);
                if (Vector3.Distance(at, other) > Apart - 1)
                    break;
            }
        }
        return at;
    }

    private Vector3 KeepOffFallen(Vector3 at)
    {
        foreach (var mark in fallen.Children)
        {
            var head = at + Vector3.UnitY * HeadHeight;
            var away = head - mark.LocalPosition;
            if (away.Length() < AroundFallen)
                at += (away.Length() < 0.01f ? Vector3.UnitX : Vector3.Normalize(away)) * (AroundFallen - away.Length());
        }
        return at;
    }

    private Vector3 KeepInside(Vector3 at, Vector3 middle)
    {
        if (window is null)
            return at;
        var (half, away) = (window.Rect.Size / 2, at - middle);
        return middle + new Vector3(
            Math.Clamp(away.X, HalfPin - half.X, half.X - HalfPin), Math.Clamp(away.Y, 2 - half.Y, half.Y - PinHeight), 0);
    }
}
