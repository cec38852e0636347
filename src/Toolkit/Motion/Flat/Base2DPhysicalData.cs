using Engine.Pictures;

namespace Toolkit;

/// <summary>A character that is a picture.</summary>
[Serializable]
public class Base2DPhysicalData : BasePhysicalData
{
    public SpriteView? SpriteRenderer;
    public Body2D Rigidbody2D = null!;
    public GameType GameType;
}
