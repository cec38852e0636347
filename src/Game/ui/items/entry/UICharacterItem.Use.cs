/*
 * Shows what the item sets up, calls, applies or casts when used. UpdateData calls ShowUse, which
 * goes through every kind each time, so that the kinds the item is not are hidden again.
 */
namespace Torvane;

// What using it does.
public partial class UICharacterItem
{
    public UILocaleKeySetting formatKeyBuilding = new(UIFormatKeys.UI_FORMAT_ITEM_BUILDING);
    public UILocaleKeySetting formatKeyPet = new(UIFormatKeys.UI_FORMAT_ITEM_PET);
    public UILocaleKeySetting formatKeyMount = new(UIFormatKeys.UI_FORMAT_ITEM_MOUNT);
    public UILocaleKeySetting formatKeySkill = new(UIFormatKeys.UI_FORMAT_ITEM_SKILL);
    public TextWrapper? uiTextBuilding;
    public TextWrapper? uiTextPet;
    public TextWrapper? uiTextMount;
    public TextWrapper? uiTextSkill;
    public UIBuff? uiPotionBuff;

    private void ShowUse()
    {
        ShowEntity(uiTextBuilding, formatKeyBuilding, BuildingItem?.BuildingEntity);
        ShowEntity(uiTextPet, formatKeyPet, PetItem?.PetEntity);
        ShowEntity(uiTextMount, formatKeyMount, MountItem?.MountEntity);
        uiPotionBuff?.SetVisible(PotionItem is not null);
        // Only a potion brings new data. For other items the panel is hidden and keeps its last
        // buff.
        if (PotionItem is { } potion)
            uiPotionBuff?.Data = new(potion.Buff, Level);
        var skill = SkillItem?.UsingSkill;
        uiTextSkill?.WriteIf(skill is not null, formatKeySkill, skill?.Title, SkillItem?.UsingSkillLevel);
    }

    /// <summary>
    /// The properties give null for an item of another kind, and the entity then arrives here as
    /// null too.
    /// </summary>
    private static void ShowEntity(TextWrapper? text, in UILocaleKeySetting format, BaseGameEntity? entity) =>
        text?.WriteIf(entity.Exists(), format, entity?.Title);
}
