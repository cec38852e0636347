using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What is told large. All of it stands at one place, at the top in the middle, below the life of whom the player fights, and one at a time is
/// read. Whoever has something to tell only switches his plate on: a panel over it, a talk or his house makes it wait, and its seconds, too.
/// </summary>
[HookOrder(LateFrame = 4)] // when what stands above it has its place
public sealed class Headline : Component, IGivesWay
{
    private const float Top = 84; // below a target
    private const float Gap = 8;
    private const float Fade = 0.3f;

    private static readonly LiveList<Headline> all = [];

    [Authored] private HeadlineRank rank = HeadlineRank.Event;

    /// <summary>Seconds; 0 if its owner takes it away.</summary>
    [Authored] private float lasts;

    /// <summary>Seconds for which it may wait. Afterwards nobody wants to know it any more; 0 is never.</summary>
    [Authored] private float staysNews;

    /// <summary>Not told in a fight, a duel, a trade or to the dead.</summary>
    [Authored] private bool isForPeace;

    private WidgetGroup group = null!;
    private RectTransform rect = null!;
    private float read;
    private float waited;

    public bool IsRead { get; private set; }

    /// <summary>Nobody gives advice meanwhile.</summary>
    public static bool IsSeen => FindRead() is not null;

    /// <summary>These seconds are for nothing else.</summary>
    public static bool IsUrgent => FindRead() is { rank: HeadlineRank.Countdown or HeadlineRank.Foe };

    private bool MaySpeak =>
        !HomeSystemController.IsPlayerAtHome && NpcDialogPopup.Instance is null && DialogueSystemPopup.Instance is null
        && !(isForPeace && Unasked.IsBusy)
        && !PanelAccess.IsAnyOver(rect.WorldRect);

    private bool HasTurn
    {
        get
        {
            if (!MaySpeak)
                return false;
            var isFormer = false;
            foreach (var other in all)
            {
                isFormer |= other == this;
                if (other != this && (other.rank < rank || other.rank == rank && !isFormer) && other.MaySpeak)
                    return false;
            }
            return true;
        }
    }

    /// <summary>What it tells has changed.</summary>
    public void Begin(float seconds)
    {
        (lasts, read, waited) = (seconds, 0, 0);
        GameObject.SetActive(true);
    }

    protected override void OnCreated() => (group, rect) = (GetOrAdd<WidgetGroup>(), (RectTransform)Transform);

    protected override void OnEnabled()
    {
        all.Add(this);
        (read, waited, group.Opacity) = (0, 0, 0);
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        IsRead = false;
    }

    protected override void OnLateFrame()
    {
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = -Math.Max(Top, EventBanner.Foot + Gap) };
        var wasRead = IsRead;
        IsRead = HasTurn;
        (read, waited) = IsRead ? (read + Time.UnscaledDelta, 0) : (read, waited + Time.UnscaledDelta);
        if (wasRead && !IsRead && read < lasts / 2)
            read = 0; // half of it isn't enough
        group.TakesPointer = IsRead;
        group.Opacity = !IsRead ? 0 : Math.Clamp(Math.Min(read, lasts > 0 ? lasts - read : Fade) / Fade, 0, 1);
        if (lasts > 0 && read >= (IsRead ? lasts : lasts / 2) || staysNews > 0 && waited > staysNews)
            GameObject.SetActive(false);
    }

    private static Headline? FindRead()
    {
        foreach (var plate in all)
        {
            if (plate.IsRead)
                return plate;
        }
        return null;
    }
}
