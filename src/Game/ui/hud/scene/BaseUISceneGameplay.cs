using Brevant;

namespace Torvane;

/// <summary>The screen of a playing character. Its controller makes it and takes it away.</summary>
public abstract partial class BaseUISceneGameplay : Component, IItemUIVisibilityManager, IItemsContainerUIVisibilityManager
{
    // Whatever happens is for the screen that is there by then.
    static BaseUISceneGameplay()
    {
        ClientGenericActions.onCombatText += (entity, type, amount) => Singleton?.PrepareCombatText(entity, type, amount);
        ClientGenericActions.onShotMissed += place => Singleton?.ShowMissedShot(place);
        ClientGenericActions.onActivatePlayer += player => Singleton?.SetActivePlayerCharacter(player);
        ClientGenericActions.onWaterSourceInReach += isInReach => Singleton?.ShowCraftWaterButton(isInReach);
        ClientCraftingActions.onActivateWorkbench += workbench => Singleton?.ShowWorkbenchDialog(workbench);
        ClientCraftingActions.onActivateCraftingQueue += source => Singleton?.ShowCraftingQueueItemsDialog(source);
        ClientCraftingActions.onOpenCraftStation += (station, type, onCompleted) => station.OpenCraftPopup(type, new(onCompleted)).Forget(onCompleted);
        ClientCraftingActions.onOpenRepairStation += (station, onCompleted) => station.OpenRepairPopup(new(onCompleted)).Forget(onCompleted);
        ClientCraftingActions.onChooseFuel += campfire => campfire.OpenFuelPanel().Forget();
        ClientCraftingActions.onLeaveCraftStation += station => station.CloseItemPopups();
    }

    public static BaseUISceneGameplay? Singleton { get => field.Exists() ? field : null; protected set; }

    /// <summary>Something is open that wants the keys and the pointer for itself.</summary>
    public virtual bool IsBlockController() => UISceneGlobal.Singleton is { IsAsking: true } || UIBlockController.IsBlockController();

    public virtual bool IsPointerOverUIObject() => false;

    /// <summary>What lies under the pointer is a panel, or can be dragged. The rest of the screen has no use for a drag.</summary>
    public virtual bool TakesDrag() => false;

    /// <summary>Something is open that ends when one of two people goes away: a click beside it leads nowhere.</summary>
    public virtual bool IsForTwo => false;

    /// <summary>Something is open in which somebody works for the player, or keeps his things.</summary>
    public virtual bool IsServed => false;

    /// <summary>With whom the player trades, or at whose stall he stands.</summary>
    public virtual BasePlayerCharacterEntity? Trader => null;

    /// <summary>What the player has selected; told every frame.</summary>
    public abstract void SetTargetEntity(BaseGameEntity? entity);

    /// <summary>Another player, and what one can do with him.</summary>
    public abstract void SetActivePlayerCharacter(BasePlayerCharacterEntity playerCharacter);

    public abstract void OnControllerSetup(BasePlayerCharacterEntity playerCharacter);

    public abstract void OnControllerDesetup(BasePlayerCharacterEntity playerCharacter);

    public virtual void ShowCraftWaterButton(bool isShow) => ControllerConsolePanel.Instance?.ShowCraftWaterButton(isShow);

    protected override void OnCreated() => Singleton = this;

    protected override void OnEnabled()
    {
        GameInstance.ItemUIVisibilityManager = this;
        GameInstance.ItemsContainerUIVisibilityManager = this;
    }

    // The next screen may be there already.
    protected override void OnDisabled()
    {
        if (GameInstance.ItemUIVisibilityManager == this)
            GameInstance.ItemUIVisibilityManager = null;
        if (GameInstance.ItemsContainerUIVisibilityManager == this)
            GameInstance.ItemsContainerUIVisibilityManager = null;
    }

    protected override void OnDestroyed()
    {
        if (Singleton == this)
            Singleton = null;
    }

    protected override void OnFrame() => ReleaseCombatTexts();
}
