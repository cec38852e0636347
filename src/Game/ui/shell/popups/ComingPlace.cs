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
    [Authored] private LocalizedTextUI wait = null!;

    private string? scene;
    private (string From, string To)? announced;
    private string usual = "";

    /// <summary>Where somebody else leads, and what is to be said of it while it lasts.</summary>
    public void Announce(BaseMapInfo map, string words)
    {
        announced = (GameInstance.CurrentSceneName ?? "", map.SceneName);
        wait.Get<Label>()!.Text = words;
    }

    protected override void OnCreated() => usual = title.Text;

    // It would only take room while nobody sees it.
    protected override void OnDisabled()
    {
        (scene, announced) = (null, null);
        view.Texture = null;
        wait.SetLocalizedText();
    }

    protected override void OnFrame()
    {
        var room = ((RectTransform)Transform.Parent!).Rect.Size;
        view.Rect.Size = shape * Math.Max(room.X / shape.X, room.Y / shape.Y);
        // He may be lost on the way, and the program goes home.
        var coming = announced is { } way && way.From == GameInstance.CurrentSceneName ? way.To : GameInstance.CurrentSceneName;
        if (scene == coming)
            return;
        scene = coming;
        var map = GameInstance.MapInfos.Values.FirstOrDefault(map => map.SceneName == scene);
        (title.Text, story.Text) = (map?.Title ?? usual, map?.Description ?? "");
        var picture = $"Views/{scene}.jpg";
        Show(null);
        if (map is not null && Assets.Has(picture))
            Read(Assets.Load<RawFile>(picture)!.Bytes, coming).Forget();
    }

    // Beside the game, which has a map to load.
    private async Task Read(byte[] picture, string? place)
    {
        var read = await Task.Run(() => PictureFile.Read(picture));
        if (this.Exists() && scene == place)
            Show(read);
    }

    private void Show(Texture? picture)
    {
        view.Texture = picture;
        view.GameObject.SetActive(picture is not null);
    }
}
