using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells of the map that is being loaded, so that the wait belongs to the journey. Elsewhere its words stay as they are.</summary>
public sealed class ComingPlace : Component
{
    [Authored] private Label title = null!;
    [Authored] private Label story = null!;

    private string? scene;
    private string usual = "";

    protected override void OnCreated() => usual = title.Text;

    protected override void OnFrame()
    {
        if (scene == GameInstance.CurrentSceneName)
            return;
        scene = GameInstance.CurrentSceneName;
        var map = GameInstance.MapInfos.Values.FirstOrDefault(map => map.SceneName == scene);
        (title.Text, story.Text) = (map?.Title ?? usual, map?.Description ?? "");
    }
}
