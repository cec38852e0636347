using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells beside the map where the player is going, how far it still is, and how long that takes.</summary>
public sealed class Journey : Component
{
    private const float Between = 0.5f;
    private const float AtThing = 25; // metres

    [Authored] private MapEntityDetector list = null!;
    [Authored] private GameObject shown = null!;
    [Authored] private TextWrapper facts = null!;

    /// <summary>What is told about whoever is chosen, and the button that leads there, at other times.</summary>
    [Authored] private GameObject[] others = [];

    private float countdown;

    protected override void OnEnabled() => countdown = 0;

    protected override void OnFrame()
    {
        if (shown.ActiveSelf != list.IsGoing)
        {
            shown.SetActive(list.IsGoing);
            foreach (var other in others)
                other.SetActive(!list.IsGoing);
            countdown = 0;
        }
        countdown -= Time.UnscaledDelta;
        if (countdown > 0 || !list.IsGoing)
            return;
        countdown = Between;
        Tell();
    }

    private void Tell()
    {
        if (GameInstance.PlayingCharacterEntity is not { ActiveMovement: CharacterControllerEntityMovement { Functions.NavPaths: { Count: > 0 } way } } player)
            return;
        var (length, at) = (0f, player.EntityTransform.Position);
        foreach (var corner in way)
        {
            length += MapPlane.Along(corner - at).Length();
            at = corner;
        }
        var seconds = MathF.Ceiling(length / Math.Max(1, player.GetMoveSpeed()));
        facts.text = $"{Word("TEXT_TOWARDS")}: {list.FindName(at) ?? FindPlace(at)}\n{Word("TEXT_DISTANCE")}: {DistanceText.TellMetres((int)MathF.Round(length))}\n{Word("TEXT_TIME_LEFT")}: {SecondsText.Tell($"{seconds:0}")}";
    }

    private static string Word(string key) => LocalizeManager.Instance.GetText(key);

    // A spot in the fields lies in their part of the land, not at the tower beyond them.
    private static string FindPlace(Vector3 at) =>
        BaseGameNetworkManager.CurrentMapInfo?.places.Where(place => place.isRegion || FindDistance(place, at) < AtThing).DefaultIfEmpty().MinBy(place => FindDistance(place, at)) is { key: { } key }
            ? Word(key) : "";

    private static float FindDistance(MapPlace place, Vector3 at) => MapPlane.Along(MapPlane.Across(place.Goal.X, place.Goal.Y) - at).Length();
}
