/*
 * Tells the distance to the person NextStep picks and keeps a navigator sign on him; Measure does
 * both. A press on the row asks NextStep anew before it sends the player there. The field marked
 * remembers whose sign was asked for, so that a change or disabling takes the old one away.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whoever has nothing to do reads who has something for him, and sees where. A press leads there.</summary>
public sealed class NextStepDistance : DistanceText
{
    private static readonly PopupPlace<NavigatorPopup> signs = new();

    [Authored] private Button row = null!;
    [Authored] private TextWrapper who = null!;

    private NpcEntity? marked;

    protected override object? Subject => NextStep.ForIdle?.npcEntity;

    protected override void OnCreated()
    {
        base.OnCreated();
        row.onClick.Add(() =>
        {
            if (NextStep.ForIdle?.npcEntity is { } somebody)
                Errand.GoNear(somebody.EntityTransform.Position);
        });
    }

    protected override void OnDisabled() => Mark(null).Forget();

    protected override int Measure()
    {
        var somebody = NextStep.ForIdle?.npcEntity;
        // Comes before the early return, so that the sign goes when nobody is left.
        Mark(somebody).Forget();
        if (somebody is null || GameInstance.PlayingCharacterEntity is not { } player)
            return Unknown;
        who.text = NextStep.Tell(somebody);
        return MetresBetween(somebody.EntityTransform.Position, player.EntityTransform.Position);
    }

    private async Task Mark(NpcEntity? somebody)
    {
        if (marked == somebody)
            return;
        if (marked is not null)
            signs.Popup?.RemoveTarget(marked.EntityTransform);
        // Set before the wait, so that the latest call wins: if Mark(null) runs while the popup
        // still opens for A, A no longer equals marked and gets no sign.
        marked = somebody;
        if (somebody is not null && await signs.Open() is { } popup && marked == somebody)
            popup.AddNewTarget(somebody.EntityTransform, ENavigatorType.MAINQUEST, -1);
    }
}
