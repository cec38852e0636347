namespace Torvane;

public partial class BrevantGameplayRule
{
    /// <summary>How long one unit of a fuel burns, in seconds.</summary>
    public struct FiringData
    {
        public BaseItem item;
        public float duration;
    }
}
