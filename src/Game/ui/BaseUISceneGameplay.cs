namespace Torvane;

public abstract partial class BaseUISceneGameplay : Component
{
    public static BaseUISceneGameplay? Singleton { get; protected set; }

    public virtual void PrepareCombatText(DamageableEntity damageableEntity, CombatAmountType combatAmountType, int amount) =>
        throw new NotImplementedException();
}
