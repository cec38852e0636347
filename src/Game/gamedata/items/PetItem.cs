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
        for (var i = characterEntity.Summons.Count - 1; i >= 0; i--)
        {
            var before = characterEntity.Summons[i];
            if (before.type != SummonType.PetItem)
                continue;
            characterEntity.Summons.RemoveAt(i);
            before.UnSummon(characterEntity);
        }
        var pet = CharacterSummon.Create(SummonType.PetItem, DataId);
        pet.Summon(characterEntity, characterEntity.Level, 0, 0);
        characterEntity.Summons.Add(pet);
        return true;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddCharacterEntities([petEntity]);
    }
}
