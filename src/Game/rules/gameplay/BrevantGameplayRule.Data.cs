namespace Torvane;

public partial class BrevantGameplayRule
{
    /// <summary>One tier of players who kill players.</summary>
    public struct PkData
    {
        public int minPkPoint;
        public Colour nameColor;
        public float expDecreasePercentMin;
        public float expDecreasePercentMax;
        public int goldDecreaseMin;
        public int goldDecreaseMax;
        public int itemDecreaseMin;
        public int itemDecreaseMax;
        public float goldReductionRate;
        public float expReductionRate;
    }

    /// <summary>How long one unit of a fuel burns, in seconds.</summary>
    public struct FiringData
    {
        public BaseItem item;
        public float duration;
    }
}
