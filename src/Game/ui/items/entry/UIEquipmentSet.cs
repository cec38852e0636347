/*
 * Lists the effects of an equipment set in one text, one line each, in a format that tells applied
 * effects from those not yet reached. The set and the number of worn pieces come in as data.
 */
using System.Text;

namespace Torvane;

public struct UIEquipmentSetData(EquipmentSet equipmentSet, int equippedCount)
{
    public EquipmentSet equipmentSet = equipmentSet;
    public int equippedCount = equippedCount;
}

/// <summary>What things give that belong together. The first effect needs a second piece.</summary>
public partial class UIEquipmentSet : UIBaseEquipmentBonus<UIEquipmentSetData>
{
    public UILocaleKeySetting formatKeySet = new(UIFormatKeys.UI_FORMAT_EQUIPMENT_SET);
    public UILocaleKeySetting formatKeyAppliedEffect = new(UIFormatKeys.UI_FORMAT_EQUIPMENT_SET_APPLIED_EFFECT);
    public UILocaleKeySetting formatKeyUnappliedEffect = new(UIFormatKeys.UI_FORMAT_EQUIPMENT_SET_UNAPPLIED_EFFECT);

    protected override void UpdateData()
    {
        // Default data has no set. The text then keeps what it last showed.
        if (Data.equipmentSet is not { } set)
            return;
        var lines = new StringBuilder();
        for (var i = 0; i < set.effects.Length; i++)
        {
            var text = GetEquipmentBonusText(set.effects[i]);
            // An effect without any text gets no line, but still uses up its number, as that comes
            // from i.
            if (text.Length == 0)
                continue;
            if (lines.Length > 0)
                lines.Append('\n');
            var format = i + 1 <= Data.equippedCount ? formatKeyAppliedEffect : formatKeyUnappliedEffect;
            lines.Append(TextFormat.Format(format.ToFormat(), TextFormat.Number(i + 2, "N0"), text));
        }
        uiTextAllBonus?.SetGameObjectActive(lines.Length > 0);
        uiTextAllBonus?.Write(formatKeySet, set.Title, lines.ToString());
    }
}
