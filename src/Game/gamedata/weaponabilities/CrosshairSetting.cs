/*
 * Plain numbers for a crosshair's spread and recoil, which a shooter's controller hands out as
 * CurrentCrosshairSetting.
 */
namespace Torvane;

public partial struct CrosshairSetting
{
    public bool hidden;
    public float expandPerFrameWhileMoving;
    public float expandPerFrameWhileAttacking;
    public float shrinkPerFrame;
    public float shrinkPerFrameWhenAttacked;
    public float minSpread;
    public float maxSpread;
    public float recoilX;
    public float recoilY;
}
