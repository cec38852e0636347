/*
 * Redirects the camera on its own object into a texture when it starts, and keeps that texture in
 * a field for whoever shows the picture.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Brevant;

/// <summary>Draws what its camera sees into a texture of the screen's size.</summary>
public partial class FollowOverlayCamera : Component
{
    public Camera camera = null!;
    public Transform? target;
    public Vector3 offsetPosition;
    public Vector3 offsetFocus;
    [RunTime] public CameraTexture? Texture;

    public void Init(Transform target, Vector3 offsetPosition, Vector3 offsetFocus) =>
        (this.target, this.offsetPosition, this.offsetFocus) = (target, offsetPosition, offsetFocus);

    protected override void OnStarted()
    {
        camera = Get<Camera>()!;
        // Screen size is read only here; until then Texture is null.
        camera.Target = Texture = new CameraTexture(Screen.Width, Screen.Height);
    }
}
