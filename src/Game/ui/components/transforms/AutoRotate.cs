/*
 * Turns the object steadily by adding eulerAngles, scaled by the frame's time.
 */
namespace UtilsComponents;

public partial class AutoRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public Vector3 eulerAngles;

    protected override void OnFrame() => Transform.Euler += eulerAngles * Time.Delta;
}
