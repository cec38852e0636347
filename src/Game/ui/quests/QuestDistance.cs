using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// How far the player has to walk for a quest. Nothing is said where nobody can know. If somebody asked for it, a sign stands
/// there, or above what he wants once that is in sight.
/// </summary>
public sealed class QuestDistance : DistanceText
{
    // Metres from where one sees without a sign who waits.
    private const int AtHand = 3;

    // Those of all quests, so that they keep apart.
    private static readonly PopupPlace<NavigatorPopup> signs = new();

    private static readonly LiveList<QuestDistance> rows = [];

    [Authored] private UICharacterQuest quest = null!;
    [Authored] private NumberedPin disc = null!;

    private GameObject? spot;
    private WidgetGroup look = null!;

    /// <summary>Where it goes on, as far as that is known.</summary>
    public Vector3? Place => Goal?.Place;

    /// <summary>What its sign in the world stands above.</summary>
    internal Transform? Sign { get; private set; }

    protected override object? Subject => quest.Data?.GetQuest();

    private QuestPlaces? Goal => quest.Data is { } entry ? QuestPlaces.Of(entry) : null;

    /// <summary>Of its quest, while that is open. All its pins say the same.</summary>
    internal int Number => quest.IndexOfData + 1;

    internal CharacterQuest? Quest => quest.Data;

    internal static NavigatorPopup? Signs => signs.Popup;

    protected override void OnCreated()
    {
        base.OnCreated();
        look = GetOrAdd<WidgetGroup>();
        quest.onUpdateData += _ => ShowNumber();
        ShowNumber();
    }

    // One number that changes with each step is enough.
    protected override void OnFrame()
    {
        base.OnFrame();
        look.Opacity = NavigatorPopup.TellsDistanceOf(disc.Number) ? 0 : 1;
    }

    // Where nobody can say where to go there is no pin either.
    private void ShowNumber() => disc.Number = Place is null ? 0 : Number;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        rows.Add(this);
    }

    protected override void OnDisabled()
    {
        rows.Remove(this);
        Mark(null).Forget();
    }

    /// <summary>With the row that each belongs to.</summary>
    internal static void AddPlaces(List<(Vector3 At, int Number)> places)
    {
        foreach (var row in rows)
        {
            if (row.Place is { } place)
                places.Add((place, row.Number));
        }
    }

    /// <summary>Of the quest whose sign stands there.</summary>
    internal static IGoal? FindGoal(Transform sign)
    {
        foreach (var row in rows)
        {
            if (row.Sign == sign)
                return row.Goal;
        }
        return null;
    }

    internal static bool IsSignOf(int quest, Transform sign)
    {
        foreach (var row in rows)
        {
            if (row.Sign == sign && row.quest.Data?.dataId == quest)
                return true;
        }
        return false;
    }

    /// <summary>None: 0.</summary>
    internal static int FindRow(Quest wanted)
    {
        foreach (var row in rows)
        {
            if (row.quest.Data?.GetQuest() == wanted)
                return row.Number;
        }
        return 0;
    }

    /// <summary>What the row of that number tells: its pin says the same.</summary>
    internal static int? FindMetres(int number)
    {
        foreach (var row in rows)
        {
            if (number > 0 && row.Number == number && row.Metres != Unknown)
                return row.Metres;
        }
        return null;
    }

    protected override void OnDestroyed() => spot?.Destroy();

    // Also if it's marked already: another quest may have let go of the same thing.
    private async Task Mark(Transform? target)
    {
        if (Sign is not null && target != Sign)
            signs.Popup?.RemoveTarget(Sign);
        Sign = target;
        if (target is null || await signs.Open() is not { } popup || target != Sign)
            return;
        popup.AddNewTarget(target, ENavigatorType.MAINQUEST, -1);
    }

    /// <summary>Of the first quest whose sign stands there. None: 0.</summary>
    internal static int FindNumber(Transform sign)
    {
        var first = 0;
        foreach (var row in rows)
        {
            if (row.Sign == sign && (first == 0 || row.Number < first))
                first = row.Number;
        }
        return first;
    }

    private Transform? MarkSpot()
    {
        if (Place is not { } place)
            return null;
        if (!spot.Exists())
            spot = new GameObject("QuestSpot");
        spot.Transform.Position = Errand.FindGround(place);
        return spot.Transform;
    }

    protected override int Measure()
    {
        var player = GameInstance.PlayingCharacterEntity;
        ShowNumber();
        var metres = Place is { } place && player.Exists() ? MetresBetween(place, player.EntityTransform.Position) : Unknown;
        Mark(TutorialManager.Instance.NeedsSign(quest.Data?.GetQuest()) ? Goal?.Thing ?? (metres > AtHand ? MarkSpot() : null) : null).Forget();
        return metres;
    }
}
