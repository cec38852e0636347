/*
 * Takes one unit from a dead character, fills each of five stats to its share of the maximum and
 * then respawns the character in that state. The buff comes after that, and a player's lost
 * experience last.
 */
namespace Torvane;

/// <summary>Brings its dead user back, with the experience from before. The rates are shares of the maximum.</summary>
public partial class ResurrectionItem : BuffGivingItem
{
    public float resurrectHpRate = 1;
    public float resurrectMpRate = 1;
    public float resurrectStaminaRate = 1;
    public float resurrectFoodRate = 1;
    public float resurrectWaterRate = 1;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryTakeOneWhenDead(characterEntity, itemIndex, characterItem) || characterEntity.GetCaches() is not { } caches)
            return false;
        // Rounded up, so a small positive share still leaves 1: a MaxHp of 7 at a rate of 0.1
        // gives 0.7, hence 1.
        characterEntity.CurrentHp = Numbers.CeilToInt(caches.MaxHp * resurrectHpRate);
        characterEntity.CurrentMp = Numbers.CeilToInt(caches.MaxMp * resurrectMpRate);
        characterEntity.CurrentStamina = Numbers.CeilToInt(caches.MaxStamina * resurrectStaminaRate);
        characterEntity.CurrentFood = Numbers.CeilToInt(caches.MaxFood * resurrectFoodRate);
        characterEntity.CurrentWater = Numbers.CeilToInt(caches.MaxWater * resurrectWaterRate);
        characterEntity.StopMove();
        characterEntity.OnRespawn();
        // The dead take no buffs.
        GiveBuff(characterEntity, characterItem);
        // The greater value wins, so experience at hand that exceeds the remembered amount isn't
        // lowered.
        if (characterEntity is BasePlayerCharacterEntity player)
            player.Exp = Math.Max(player.Exp, player.GetPrivateInt32(CommonGameplayRule.ExpBeforeDeath));
        return true;
    }
}
