namespace Torvane;

/// <summary>Becomes a pet; the one that was there before becomes an item again.</summary>
public partial class PetItem : UsableItem, IPetItem
{
    public BaseMonsterCharacterEntity? petEntity;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_PET);

    public override ItemType ItemType => ItemType.Pet;

    public BaseMonsterCharacterEntity? PetEntity => petEntity;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryTakeOne(characterEntity, itemIndex, characterItem))
            return false;
        ReplacePet(characterEntity, DataId, characterEntity.Level, 0);
        return true;
    }

    internal static void ReplacePet(BaseCharacterEntity owner, int itemDataId, int level, int exp)
    {
        for (var i = owner.Summons.Count - 1; i >= 0; i--)
        {
            var before = owner.Summons[i];
            if (before.type != SummonType.PetItem)
                continue;
            owner.Summons.RemoveAt(i);
            before.UnSummon(owner);
        }
        var pet = CharacterSummon.Create(SummonType.PetItem, itemDataId);
        pet.Summon(owner, level, 0, exp);
        owner.Summons.Add(pet);
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddCharacterEntities([petEntity]);
    }
}
