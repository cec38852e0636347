using Engine.Pictures;

namespace Torvane;

/// <summary>The area lies where the crosshair points.</summary>
public partial class ShooterAreaSkillAimController : DefaultAreaSkillAimController
{
    protected override Vector3 GetPointer(Camera camera) => new(camera.PixelWidth / 2, camera.PixelHeight / 2, 0);
}
