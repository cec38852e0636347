/*
 * Brings a dead character back for one unit, with HP and MP set to a share of the maximum and the
 * other stats left alone here.
 */
namespace Torvane;

public partial class RevivePotionItem : BuffGivingItem
{
    public float resurrectHpRate = 0.2f;
    public float resurrectMpRate = 0.2f;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryTakeOneWhenDead(characterEntity, itemIndex, characterItem) || characterEntity.GetCaches() is not { } caches)
            return false;
        // Rounded up: a MaxHp of 101 at the default 0.2 gives 20.2, hence 21.
        characterEntity.CurrentHp = Numbers.CeilToInt(caches.MaxHp * resurrectHpRate);
        characterEntity.CurrentMp = Numbers.CeilToInt(caches.MaxMp * resurrectMpRate);
        characterEntity.StopMove();
        characterEntity.OnRespawn();
        // The dead take no buffs.
        GiveBuff(characterEntity, characterItem);
        return true;
    }
}
