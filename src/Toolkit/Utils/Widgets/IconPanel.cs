/*
 * A dialog that also carries a set of sprites, empty by default.
 */
using Brevant;
using Engine.Pictures;

namespace Toolkit;

public class IconPanel : BaseDialog
{
    public Sprite[] iconTextures = [];
}
