using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The panel of a queue is called after the bench that it belongs to; one's own hands have no name.</summary>
public sealed class StationTitle : Component
{
    [Authored] private UICraftingQueueItems queue = null!;
    [Authored] private Label title = null!;
    [Authored] private string hands = "";

    protected override void OnFrame() =>
        title.Text = queue.Source is BuildingEntity station ? station.Title : LocalizeManager.Instance.GetText(hands);
}
