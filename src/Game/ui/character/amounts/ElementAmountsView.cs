namespace Torvane;

/// <summary>Amounts for each kind of damage.</summary>
public abstract partial class ElementAmountsView<TValue, TPlace> : AmountsView<DamageElement, TValue, TPlace>
    where TPlace : AmountPlace<DamageElement>
{
    protected override DamageElement? DefaultKey => GameInstance.Singleton.DefaultDamageElement;
}
