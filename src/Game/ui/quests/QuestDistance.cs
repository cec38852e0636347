using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// How far the player has to walk for a quest. Nothing is said where nobody can know. If somebody asked for it, a sign stands
/// there, or above what he wants once that is in sight.
/// </summary>
public sealed class QuestDistance : Component
{
    private const float Between = 0.5f;

    // Those of all quests, so that they keep apart.
    private static readonly PopupPlace<NavigatorPopup> signs = new();

    [Authored] private UICharacterQuest quest = null!;

    private readonly QuestPlaces places = new();
    private GameObject? spot;
    private Transform? marked;
    private Label text = null!;
    private float countdown;
    private int shown = -1;

    /// <summary>Where it goes on, as far as that is known.</summary>
    public Vector3? Place { get; private set; }

    internal static NavigatorPopup? Signs => signs.Popup;

    protected override void OnCreated() => text = Get<Label>()!;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0)
            return;
        countdown = Between;
        var metres = Measure();
        // Lessons put up their own signs.
        Mark(TutorialManager.Instance.IsErrand(quest.Data?.GetQuest()) ? places.Thing ?? MarkSpot() : null).Forget();
        if (metres == shown)
            return;
        shown = metres;
        text.Text = metres < 0 ? "" : $"{metres} M";
    }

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

    private int Measure()
    {
        Place = null;
        if (quest.Data is not { } entry || GameInstance.PlayingCharacterEntity is not BasePlayerCharacterEntity player || !player.Exists())
            return -1;
        Place = places.FindNearest(entry, player);
        return Place is { } place ? (int)MathF.Round(MapPlane.Along(place - player.EntityTransform.Position).Length()) : -1;
    }
}
