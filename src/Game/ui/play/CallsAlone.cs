using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What another player asks is only the main thing while nothing else is: whoever works at a bench, talks, learns or reads a headline has one
/// already.
/// </summary>
public sealed class CallsAlone : Component
{
    private Button button = null!;

    protected override void OnCreated() => button = Get<Button>()!;

    protected override void OnFrame() =>
        button.IsPlain = !PanelAccess.IsNoneOpenButQuestions || NpcDialogPopup.Instance is not null || Headline.IsSeen
        || DialogueSystemPopup.IsSeen || FocusSystem.IsPointing;
}
