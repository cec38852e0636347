using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows and tells of the map that is being loaded, so that the wait belongs to the journey. Elsewhere its words stay as they are.</summary>
public sealed class ComingPlace : Component
{
    private static readonly Vector2 shape = new(16, 9);

    [Authored] private Label title = null!;
    [Authored] private Label story = null!;
    [Authored] private RawImage view = null!;

    private string? scene;
    private string usual = "";

    protected override void OnCreated() => usual = title.Text;

    // It would only take room while nobody sees it.
    protected override void OnDisabled()
    {
        scene = null;
        view.Texture = null;
    }

    protected override void OnFrame()
    {
        var room = ((RectTransform)Transform.Parent!).Rect.Size;
        view.Rect.Size = shape * Math.Max(room.X / shape.X, room.Y / shape.Y);
        if (scene == GameInstance.CurrentSceneName)
            return;
        scene = GameInstance.CurrentSceneName;
        var map = GameInstance.MapInfos.Values.FirstOrDefault(map => map.SceneName == scene);
        (title.Text, story.Text) = (map?.Title ?? usual, map?.Description ?? "");
        var picture = $"Views/{scene}.jpg";
        view.Texture = map is not null && Assets.Has(picture) ? PictureFile.Read(Assets.Load<RawFile>(picture)!.Bytes) : null;
        view.GameObject.SetActive(view.Texture is not null);
    }
}
