namespace Torvane;

/// <summary>The screen of a playing character. Its controller makes it and takes it away.</summary>
public abstract partial class BaseUISceneGameplay : Component
{
    public static BaseUISceneGameplay? Singleton { get => field.Exists() ? field : null; protected set; }

    protected override void OnCreated() => Singleton = this;

    protected override void OnDestroyed()
    {
        if (Singleton == this)
            Singleton = null;
    }

    /// <summary>Something is open that wants the keys and the pointer for itself.</summary>
    public virtual bool IsBlockController() => UIBlockController.IsBlockController();

    public virtual bool IsPointerOverUIObject() => false;

    /// <summary>What the player has selected; told every frame.</summary>
    public abstract void SetTargetEntity(BaseGameEntity? entity);

    public abstract void OnControllerSetup(BasePlayerCharacterEntity playerCharacter);

    public abstract void OnControllerDesetup(BasePlayerCharacterEntity playerCharacter);

    public virtual void PrepareCombatText(DamageableEntity damageableEntity, CombatAmountType combatAmountType, int amount) { }

    /// <summary>What one player can do with another.</summary>
    public virtual void ShowPlayerMenu(BasePlayerCharacterEntity player) { }

    public virtual void ShowCraftWaterButton(bool isShow) { }
}
