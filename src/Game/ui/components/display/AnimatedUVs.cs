using Engine.Pictures;

namespace Torvane;

/// <summary>Lets the picture on a sprite flow. Others with the same picture stay as they are.</summary>
public partial class AnimatedUVs : Component
{
    /// <summary>Widths and heights of the picture each second.</summary>
    public float speedY = 0.5f;
    public float speedx;

    private float offsety;
    private float offsetx;
    private SpriteView? rend;

    protected override void OnStarted() => rend = Get<SpriteView>();

    protected override void OnFrame()
    {
        offsety += speedY * Time.Delta;
        offsetx += speedx * Time.Delta;
        rend?.Offset = new Vector2(offsetx, offsety);
    }
}
