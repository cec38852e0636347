using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// How far the player has to walk for a quest. Nothing is said where nobody can know. What is to be picked up has a sign above it
/// until it's taken.
/// </summary>
public sealed class QuestDistance : Component
{
    private const float Between = 0.5f;

    [Authored] private UICharacterQuest quest = null!;

    private readonly QuestPlaces places = new();
    private readonly PopupPlace<NavigatorPopup> signs = new();
    private Transform? marked;
    private Label text = null!;
    private float countdown;
    private int shown = -1;

    /// <summary>Where it goes on, as far as that is known.</summary>
    public Vector3? Place { get; private set; }

    /// <summary>Lessons put up their own signs.</summary>
    private bool IsErrand => GameInstance.Singleton.QuestDataBase?.otherQuests.Contains(quest.Data?.GetQuest()) == true;

    protected override void OnCreated() => text = Get<Label>()!;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0)
            return;
        countdown = Between;
        var metres = Measure();
        Mark(IsErrand ? places.Thing : null).Forget();
        if (metres == shown)
            return;
        shown = metres;
        text.Text = metres < 0 ? "" : $"{metres} M";
    }

    protected override void OnDisabled() => Mark(null).Forget();

    private async Task Mark(Transform? thing)
    {
        if (thing == marked)
            return;
        if (marked is not null)
            signs.Popup?.RemoveTarget(marked);
        marked = thing;
        if (thing is not null && await signs.Open() is { } popup && thing == marked)
            popup.AddNewTarget(thing, ENavigatorType.MAINQUEST, -1);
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
