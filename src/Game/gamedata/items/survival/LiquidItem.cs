namespace Torvane;

public partial class LiquidItem : PotionItem
{
    public LiquidType LiquidType;

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryDrink(characterEntity, itemIndex, characterItem) || LiquidType != LiquidType.DirtyWater)
            return;
        if (GameInstance.Poison is not { statusEffect: not null } poison)
            Log.Error("Poisoning Status not found!");
        else if (SharedRandom.Range(0, 100) < 50)
            poison.ApplyStatusEffect(1, characterEntity.GetInfo(), characterItem, characterEntity);
    }
}
