using Engine.Pictures;

namespace UtilsComponents;

/// <summary>What stands higher is drawn behind what stands lower.</summary>
public partial class SortSpriteOrderY : Component
{
    private SpriteView? cacheRenderer;

    public SpriteView? CacheRenderer => cacheRenderer ??= Get<SpriteView>();

    protected override void OnFrame() => CacheRenderer?.Order = -(int)(Transform.Position.Y * 100);
}
