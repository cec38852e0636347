using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// A key and what it does now. Each template of one has this, so none is seen before what is more urgent, no key is named twice, and
/// none while its key belongs to a talk, a lesson or a panel, or does nothing because the player is stunned.
/// </summary>
[HookOrder(LateFrame = 1)] // when all have said what they want
public sealed class Prompt : Component
{
    private static readonly LiveList<Prompt> all = [];

    [Authored] private PromptRank rank = PromptRank.Offer;

    private WidgetGroup group = null!;
    private KeyCap? key;
    private Transform row = null!;
    private Transform place = null!; // in the row

    /// <summary>Whether nothing more urgent is said.</summary>
    public bool HasTurn
    {
        get
        {
            if (!IsKeyFree || IsAdvice && GreatName.IsSeen)
                return false;
            var last = rank == PromptRank.Offer ? PromptRank.Danger : rank - 1;
            foreach (var other in all)
            {
                if (other != this && (other.rank <= last || other.TakesKeyOf(this)))
                    return false;
            }
            return true;
        }
    }

    public bool IsSeen => group.Opacity > 0;

    // Nobody waits with a warning, with what the player has begun, or with what lies at his feet.
    private bool IsAdvice => rank is not (PromptRank.Danger or PromptRank.Aiming or PromptRank.Offer);

    // A lesson may point at it, and then its key works.
    private bool IsKeyFree =>
        GameInstance.PlayingCharacterEntity is not { IsStunned: true } && !GameplayScreen.IsHeroHeld && !PanelAccess.TakesKeys || FocusSystem.IsPointingAt(Transform);

    protected override void OnCreated()
    {
        (group, key) = (GetOrAdd<WidgetGroup>(), GameObject.GetInChildren<KeyCap>(includeInactive: true));
        (row, place) = (GameObject.GetInParent<HintRow>(includeInactive: true)?.Transform ?? Transform.Parent!, Transform);
        while (place.Parent != row)
            place = place.Parent!;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame() => (group.Opacity, group.TakesPointer) = HasTurn ? (1, true) : (0, false);

    // In a row stands first what the key does first.
    private bool TakesKeyOf(Prompt other) =>
        row == other.row
        && (rank < other.rank || rank == other.rank && IsBefore(other))
        && key is { Key.Length: > 0 } own
        && own.Key == other.key?.Key;

    private bool IsBefore(Prompt other) =>
        place == other.place ? Transform.SiblingIndex < other.Transform.SiblingIndex : place.SiblingIndex < other.place.SiblingIndex;
}
