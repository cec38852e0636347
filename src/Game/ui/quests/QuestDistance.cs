using Torvane;

namespace Brevant;

/// <summary>
/// How far the player has to walk for a quest. Nothing is said where nobody can know. If somebody asked for it, a sign stands
/// there, or above what he wants once that is in sight.
/// </summary>
public sealed class QuestDistance : DistanceText
{
    // Those of all quests, so that they keep apart.
    private static readonly PopupPlace<NavigatorPopup> signs = new();

    [Authored] private UICharacterQuest quest = null!;

    private readonly QuestPlaces places = new();
    private GameObject? spot;
    private Transform? marked;

    /// <summary>Where it goes on, as far as that is known.</summary>
    public Vector3? Place { get; private set; }

    internal static NavigatorPopup? Signs => signs.Popup;

    protected override void OnDisabled() => Mark(null).Forget();

    protected override void OnDestroyed() => spot?.Destroy();

    // Also if it's marked already: another quest may have let go of the same thing.
    private async Task Mark(Transform? target)
    {
        if (marked is not null && target != marked)
            signs.Popup?.RemoveTarget(marked);
        marked = target;
        if (target is not null && await signs.Open() is { } popup && target == marked)
            popup.AddNewTarget(target, ENavigatorType.MAINQUEST, -1);
    }

    private Transform? MarkSpot()
    {
        if (Place is not { } place)
            return null;
        if (!spot.Exists())
            spot = new GameObject("QuestSpot");
        spot.Transform.Position = MapEntityDetector.FindGround(place);
        return spot.Transform;
    }

    protected override int Measure()
    {
        var player = GameInstance.PlayingCharacterEntity;
        Place = quest.Data is { } entry && player.Exists() ? places.FindNearest(entry, player) : null;
        // Lessons put up their own signs.
        Mark(TutorialManager.Instance.IsErrand(quest.Data?.GetQuest()) ? places.Thing ?? MarkSpot() : null).Forget();
        return Place is { } place ? MetresBetween(place, player!.EntityTransform.Position) : Unknown;
    }
}
