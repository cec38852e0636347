namespace Torvane;

// A panel for each kind of thing that can be selected.
public partial class UISceneGameplay
{
    public UICharacterEntity? uiTargetCharacter;
    public UIBaseGameEntity? uiTargetNpc;
    public UIBaseGameEntity? uiTargetItemDrop;
    public UIBaseGameEntity? uiTargetItemsContainer;
    public UIDamageableEntity? uiTargetBuilding;
    public UIDamageableEntity? uiTargetHarvestable;
    public UIBaseGameEntity? uiTargetVehicle;

    /// <summary>Whose life stands at the top of the screen.</summary>
    public static BaseCharacterEntity? ShownCharacter =>
        BaseUISceneGameplay.Singleton is UISceneGameplay { uiTargetCharacter.Data: { } shown } && shown.Exists() ? shown : null;

    public override void SetTargetEntity(BaseGameEntity? entity)
    {
        // Who is selected stays on display when he dies.
        uiTargetCharacter?.hideWhileDead = false;
        Show(uiTargetCharacter, entity as BaseCharacterEntity);
        // A talk says itself who speaks, and his plate would lie on both heads.
        Show(uiTargetNpc, IsServed || Brevant.NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true } ? null : entity as NpcEntity);
        Show(uiTargetItemDrop, entity as ItemDropEntity);
        Show(uiTargetItemsContainer, entity as ItemsContainerEntity);
        Show(uiTargetBuilding, entity as BuildingEntity);
        Show(uiTargetHarvestable, entity as HarvestableEntity);
        Show(uiTargetVehicle, entity as VehicleEntity);
    }

    // It is called every frame, and setting the same entity again would draw it anew.
    private static void Show<T>(UIBaseGameEntity<T>? panel, T? entity) where T : BaseGameEntity
    {
        if (panel is null)
            return;
        if (panel.Data != entity)
            panel.Data = entity;
        panel.SetVisible(entity.Exists());
    }
}
