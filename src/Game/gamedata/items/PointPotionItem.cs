namespace Torvane;

public partial class PointPotionItem : UsableItem
{
    public int minLevelToUse;
    public float statPoint;
    public float skillPoint;
}
