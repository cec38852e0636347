/*
 * Lets srcCamera draw into a texture of the screen's size and shows that texture on dstImage, with
 * a new one made when the size changes.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace UtilsComponents;

/// <summary>Shows what a camera sees as a picture of the screen's size.</summary>
public partial class RTCameraCapturer : Component
{
    public Camera? srcCamera;
    public Image? dstImage;

    private Vector2 shownSize;

    protected override void OnFrame()
    {
        var size = new Vector2(Screen.Width, Screen.Height);
        // shownSize starts at zero, so the first frame with a real size passes as a change.
        if (size == shownSize)
            return;
        shownSize = size;
        if (srcCamera is null || dstImage is null)
            return;
        var picture = new CameraTexture((int)size.X, (int)size.Y) { Name = "__rt" };
        srcCamera.Target = picture;
        dstImage.Sprite = Sprite.From(picture);
    }
}
