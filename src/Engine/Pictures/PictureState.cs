/*
 * Passes one reset on to the classes that pictures are drawn with.
 */
namespace Engine.Pictures;

internal static class PictureState
{
    public static void Reset()
    {
        View.Reset();
        Camera.Reset();
        Sun.Reset();
        PointLight.Reset();
        Surroundings.Reset();
        Lens.Reset();
        Overlay.Reset();
    }
}
