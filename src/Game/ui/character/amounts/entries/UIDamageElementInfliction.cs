/*
 * Writes one element's share of damage through UIDamageElementInflictions.Describe, so the
 * percentage and the choice between plain and elemental wording match that view.
 */
namespace Torvane;

public partial class UIDamageElementInfliction : UISelectionEntry<UIDamageElementInflictionData>
{
    public UILocaleKeySetting formatKeyInfliction = new(UIFormatKeys.UI_FORMAT_DAMAGE_INFLICTION);
    public UILocaleKeySetting formatKeyInflictionAsElemental = new(UIFormatKeys.UI_FORMAT_DAMAGE_INFLICTION_AS_ELEMENTAL);
    public TextWrapper? uiTextInfliction;

    protected override void UpdateData() =>
        uiTextInfliction?.text = UIDamageElementInflictions.Describe(
            Data.damageElement, Data.infliction, formatKeyInfliction, formatKeyInflictionAsElemental);
}
