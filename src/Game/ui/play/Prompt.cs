using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A key and what it does now. Each template of one has this, so none is seen before what is more urgent.</summary>
[HookOrder(LateFrame = 1)] // when all have said what they want
public sealed class Prompt : Component
{
    private static readonly LiveList<Prompt> all = [];

    [Authored] private PromptRank rank = PromptRank.Offer;

    private WidgetGroup group = null!;

    /// <summary>Whether nothing more urgent is said.</summary>
    public bool HasTurn
    {
        get
        {
            var last = rank == PromptRank.Offer ? PromptRank.Danger : rank - 1;
            foreach (var other in all)
            {
                if (other.rank <= last && other != this)
                    return false;
            }
            return true;
        }
    }

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame() => (group.Opacity, group.TakesPointer) = HasTurn ? (1, true) : (0, false);
}
