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

    /// <summary>Pictures alone would be riddles: they are only seen with these.</summary>
    [Authored] private GameObject? words;

    private WidgetGroup group = null!;
    private LayoutElement room = null!;
    private KeyCap? key;

    /// <summary>For what may become urgent.</summary>
    internal PromptRank Rank { set => rank = value; }

    /// <summary>Whether something has to be done at once, so that all else waits.</summary>
    internal static bool IsAnyUrgent
    {
        get
        {
            foreach (var prompt in all)
            {
                if (prompt.IsUrgent && prompt.MaySpeak)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Whether nothing more urgent is said.</summary>
    public bool HasTurn
    {
        get
        {
            if (words is { ActiveSelf: false } || !MaySpeak || !IsUrgent && RefusalPlace.IsRead && !FocusSystem.IsPointingAt(Transform))
                return false;
            foreach (var other in all)
            {
                if (other != this && other.MaySpeak && (other.rank < rank || other.rank == rank && (IsAlone && other.IsBefore(this) || other.TakesKeyOf(this))))
                    return false;
            }
            return true;
        }
    }

    public bool IsSeen => group.Opacity > 0;

    private bool IsUrgent => rank <= PromptRank.Placing;

    // Nobody waits with a warning, with what the player has begun, or with what lies at his feet.
    private bool IsAdvice => !IsUrgent && rank != PromptRank.Offer;

    // Only what is at hand has several keys.
    private bool IsAlone => rank > PromptRank.Offer;

    private bool MaySpeak => IsKeyFree && !(IsAdvice && (Headline.IsSeen || Tip.IsOverWorld)) && !(rank >= PromptRank.Beyond && IsAiming);

    // Whoever aims goes nowhere.
    private static bool IsAiming => BasePlayerCharacterController.Singleton is { IsShoulderViewEnabled: true };

    // A lesson may point at it, and then its key works.
    private bool IsKeyFree =>
        GameInstance.PlayingCharacterEntity is not { IsStunned: true } && !GameplayScreen.IsHeroHeld && !PanelAccess.TakesKeys || FocusSystem.IsPointingAt(Transform);

    /// <summary>There is no room left for it.</summary>
    internal void Hide() => (group.Opacity, group.TakesPointer) = (0, false);

    // Others ask whose turn it is before this one was ever seen.
    private Transform PlaceInRow
    {
        get
        {
            if (field is not null)
                return field;
            field = Transform;
            while (field.Parent is { } parent && parent.GameObject.Get<HintRow>() is null)
                field = parent;
            return field;
        }
    }

    protected override void OnCreated() =>
        (group, room, key) = (GetOrAdd<WidgetGroup>(), GetOrAdd<LayoutElement>(), GameObject.GetInChildren<KeyCap>(includeInactive: true));

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame()
    {
        var hasTurn = HasTurn;
        room.IsIgnored = !hasTurn;
        (group.Opacity, group.TakesPointer) = hasTurn ? (1, true) : (0, false);
    }

    // In a row stands first what the key does first.
    private bool TakesKeyOf(Prompt other) => IsBefore(other) && key is { Key.Length: > 0 } own && own.Key == other.key?.Key;

    private bool IsBefore(Prompt other) =>
        PlaceInRow == other.PlaceInRow ? Transform.SiblingIndex < other.Transform.SiblingIndex : PlaceInRow.SiblingIndex < other.PlaceInRow.SiblingIndex;
}
