namespace Torvane;

public partial class FoodItem : PotionItem
{
    /// <summary>Percent.</summary>
    public int foodPoisoningRate;

    public int foodPoisoningLevel;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_FOOD);

    public int FoodPoisoningRate => foodPoisoningRate;

    public int FoodPoisoningLevel => foodPoisoningLevel;
}
