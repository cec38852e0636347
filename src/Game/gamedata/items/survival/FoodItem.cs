/*
 * A potion that can also poison whoever eats it. The base use has to succeed first, then a draw
 * against foodPoisoningRate decides whether Poison applies the status effect.
 */
namespace Torvane;

public partial class FoodItem : PotionItem
{
    /// <summary>Percent.</summary>
    public int foodPoisoningRate;

    public int foodPoisoningLevel;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_FOOD);

    public int FoodPoisoningRate => foodPoisoningRate;

    public int FoodPoisoningLevel => foodPoisoningLevel;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!base.UseItem(characterEntity, itemIndex, characterItem))
            return false;
        // A rate of 0 never poisons, and neither does a level up to and including the immunity
        // level.
        if (foodPoisoningRate > 0
            && characterEntity.Level > GameInstance.Singleton.GameplayRule.GetStatusEffectImmunityLevel()
            && SharedRandom.Range(0, 100) <= foodPoisoningRate)
            Poison(characterEntity, characterItem);
        return true;
    }

    private void Poison(BaseCharacterEntity eater, CharacterItem food)
    {
        // A missing status is logged; the food counts as used all the same.
        if (GameInstance.Foodpoisoning is { statusEffect: not null } poisoning)
            poisoning.ApplyStatusEffect(foodPoisoningLevel, eater.GetInfo(), food, eater);
        else
            Log.Error("Food Poisoning Status not found!");
    }
}
