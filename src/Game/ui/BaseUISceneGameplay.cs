namespace Torvane;

/// <summary>The screen of a playing character.</summary>
public abstract partial class BaseUISceneGameplay : Component
{
    public static BaseUISceneGameplay? Singleton { get; protected set; }

    public virtual void PrepareCombatText(DamageableEntity damageableEntity, CombatAmountType combatAmountType, int amount) { }

    /// <summary>What one player can do with another.</summary>
    public virtual void ShowPlayerMenu(BasePlayerCharacterEntity player) { }

    public virtual void ShowCraftWaterButton(bool isShow) { }
}
