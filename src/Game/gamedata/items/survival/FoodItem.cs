namespace Torvane;

public partial class FoodItem : PotionItem
{
    /// <summary>Percent.</summary>
    public int foodPoisoningRate;

    public int foodPoisoningLevel;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_FOOD);

    public int FoodPoisoningRate => foodPoisoningRate;

    public int FoodPoisoningLevel => foodPoisoningLevel;

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryDrink(characterEntity, itemIndex, characterItem) || foodPoisoningRate < 1)
            return;
        if (characterEntity.Level <= GameInstance.Singleton.GameplayRule.PlayerImmuneToStatusEffectUntilLevel)
            return;
        if (SharedRandom.Range(0, 100) > foodPoisoningRate)
            return;
        if (GameInstance.Foodpoisoning is { statusEffect: not null } poisoning)
            poisoning.ApplyStatusEffect(foodPoisoningLevel, characterEntity.GetInfo(), characterItem, characterEntity);
        else
            Log.Error("Food Poisoning Status not found!");
    }
}
