namespace Torvane;

/// <summary>The ways back to life stand at the foot of the picture. Whoever has fallen is seen above them, and so is who comes to help.</summary>
public partial class WUQFollowCameraControls
{
    private const float FallenLowering = 13; // degrees
    private const float FallenSmoothing = 3;

    private float fallenShare;

    [field: RunTime]
    public bool HasFallen { get; set; }

    private void LookAtFallen()
    {
        fallenShare = Numbers.Lerp(fallenShare, HasFallen ? 1 : 0, Math.Min(Time.Delta * FallenSmoothing, 1));
        lift -= FallenLowering * fallenShare;
    }
}
