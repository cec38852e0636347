using Engine.Pictures;
using Engine.Widgets;

namespace UtilsComponents;

/// <summary>What stands higher is drawn behind what stands lower: a sprite, or a sheet in the world.</summary>
public partial class SortSpriteOrderY : Component
{
    private SpriteView? cacheRenderer;
    private Canvas? sheet;

    public SpriteView? CacheRenderer => cacheRenderer ??= Get<SpriteView>();

    protected override void OnStarted() => sheet = Get<Canvas>();

    protected override void OnFrame()
    {
        var order = -(int)(Transform.Position.Y * 100);
        CacheRenderer?.Order = order;
        if (sheet is not null && sheet.Order != order)
            sheet.Order = order;
    }
}
