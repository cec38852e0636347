namespace Torvane;

public partial class PetItem : UsableItem, IPetItem
{
    public BaseMonsterCharacterEntity? petEntity;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_PET);

    public override ItemType ItemType => ItemType.Pet;

    public BaseMonsterCharacterEntity? PetEntity => petEntity;
}
