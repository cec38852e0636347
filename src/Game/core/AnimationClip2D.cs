namespace Torvane;

public partial class AnimationClip2D : Definition
{
}
