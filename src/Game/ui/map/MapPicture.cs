using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Takes the picture that a map is shown by, if nobody has painted one. Its camera looks down on the map.</summary>
public sealed class MapPicture : Component
{
    private const int Size = 1024;
    private const float Softness = 0.6f; // single bushes and stones would only be noise

    private readonly CameraTexture texture = new(Size, Size) { IsStill = true, Softness = Softness };

    private BaseMapInfo? pictured;

    protected override void OnCreated()
    {
        if (Get<Camera>() is not { } camera)
            return;
        camera.IsOrthographic = camera.IsEvenlyLit = true;
        camera.HasShadows = false;
        camera.LayerMask = ~GameInstance.Singleton.GetMovingLayerMask();
        camera.Target = texture;
    }

    // After the big map has placed the camera.
    protected override void OnLateFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || map == pictured)
            return;
        Forget();
        if (map.MinimapSprite is not null)
            return;
        pictured = map;
        map.MinimapSprite = Sprite.From(texture);
        texture.Redraw();
    }

    protected override void OnDestroyed() => Forget();

    // The next one who enters the map pictures it anew.
    private void Forget()
    {
        pictured?.MinimapSprite = null;
        pictured = null;
    }
}
