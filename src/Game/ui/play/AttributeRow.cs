using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>An attribute that says what it is good for.</summary>
public sealed class AttributeRow : UICharacterAttribute, IPointerEnter, IPointerExit
{
    public void OnPointerEnter(PointerEvent pointer)
    {
        if (Attribute is { } attribute)
            GameplayScreen.Current?.Tip.Show(this, attribute.Title, attribute.Description);
    }

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GameplayScreen.Current?.Tip.Hide(this);
    }
}
