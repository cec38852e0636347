/*
 * Adds the risk of dirty water to an ordinary potion.
 */
namespace Torvane;

public partial class LiquidItem : PotionItem
{
    public LiquidType LiquidType;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!base.UseItem(characterEntity, itemIndex, characterItem))
            return false;
        // The base use has succeeded by now, so the item counts as used whether or not poison
        // follows.
        if (LiquidType != LiquidType.DirtyWater)
            return true;
        // A missing poison status is logged and the method still returns true. Otherwise a roll
        // below 50 out of 100 poisons the drinker at level 1.
        if (GameInstance.Poison is not { statusEffect: not null } poison)
            Log.Error("Poisoning Status not found!");
        else if (SharedRandom.Range(0, 100) < 50)
            poison.ApplyStatusEffect(1, characterEntity.GetInfo(), characterItem, characterEntity);
        return true;
    }
}
