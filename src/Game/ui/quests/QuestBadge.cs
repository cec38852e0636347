using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What a quest's sign over somebody's head looks like. In a village five people have work: only one offer is in full colour, of
/// whoever the key for talking reaches, or else what leads the player on, or the nearest. The others are small, dark and pale. While a
/// panel is open they are gone, and the dead can't help.
/// </summary>
[HookOrder(LateFrame = 62)] // when it's known which of them are seen
public sealed class QuestBadge : Component
{
    private const float Others = 0.7f;

    // Between two at one distance it doesn't jump to and fro.
    private const float Lead = 0.8f;

    private static readonly LiveList<QuestBadge> all = [];
    private static QuestBadge? nearest;
    private static int foundIn = -1;

    [Authored] private Emphasis emphasis = Emphasis.WhenNearest;
    [Authored] private Colour colour;
    [Authored] private Colour ground;

    /// <summary>Of what isn't next.</summary>
    [Authored] private Colour pale;

    [Authored] private WidgetGroup face = null!;
    [Authored] private Image disc = null!;
    [Authored] private Image rim = null!;
    [Authored] private Image sign = null!;

    private WidgetGroup group = null!;
    private BaseGameEntity? owner;

    private enum Emphasis
    {
        WhenNearest,
        Always,
        Never,
    }

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame()
    {
        if (foundIn != Time.Frame)
            FindNearest();
        var isFull = emphasis == Emphasis.Always || nearest == this;
        disc.Colour = isFull ? colour : ground;
        sign.Colour = isFull ? ground with { A = 1 } : pale;
        rim.Colour = isFull ? colour : pale;
        face.Transform.LocalScale = Vector3.One * (isFull ? 1 : Others);
        var isDead = GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.IsDead();
        face.Opacity = !isDead && (PanelAccess.IsNoneOpen || TellsOfQuestSigns.IsAnyShown) ? 1 : 0;
    }

    private static void FindNearest()
    {
        foundIn = Time.Frame;
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var (from, before) = (player.EntityTransform.Position, nearest);
        nearest = null;
        var least = float.PositiveInfinity;
        var addressed = ControllerConsolePanel.Instance?.Addressed;
        var next = NextStep.Find()?.npcEntity;
        foreach (var badge in all)
        {
            if (badge.emphasis != Emphasis.WhenNearest || badge.group.Opacity <= 0)
                continue;
            var distance = Vector3.Distance(badge.Transform.Position, from) * (badge == before ? Lead : 1);
            badge.owner ??= badge.GetInParent<IGameEntity>()?.Entity;
            if (addressed is not null && badge.owner == addressed)
                distance = -2;
            else if (next is not null && badge.owner == next)
                distance = -1;
            if (distance < least)
                (nearest, least) = (badge, distance);
        }
    }
}
