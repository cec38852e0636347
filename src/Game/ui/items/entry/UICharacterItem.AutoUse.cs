/*
 * Tells at which level of health, mana or the like a potion is taken automatically. ShowAutoUse
 * takes the first vital the item restores by itself, and FindRate looks for the matching
 * AutoUsePotion on the player's controller.
 */
using Engine.Widgets;

namespace Torvane;

// From when on the character takes it by himself.
public partial class UICharacterItem
{
    public TextWrapper? uiTextAutoUse;

    private void ShowAutoUse()
    {
        if (!uiTextAutoUse.Exists())
            return;
        // Further entries of AutoUseKey are ignored; an empty one gives null.
        var vital = Item is BuffGivingItem { AutoUseKey: [var first, ..] } ? first : (ConditionType?)null;
        var rate = FindRate(vital);
        // A rate of 0 means no controller or no matching AutoUsePotion, and hides the text. A rate
        // of 0.35 is shown as 35.
        uiTextAutoUse.SetGameObjectActive(rate > 0);
        if (rate > 0)
            uiTextAutoUse.text = TextFormat.Format(
                LocalizeManager.Instance.GetText("TEXT_USED_BY_ITSELF"), MathF.Round(rate * 100), LocalizeManager.Instance.GetText(NameOf(vital)));
    }

    private static float FindRate(ConditionType? vital) =>
        BasePlayerCharacterController.Singleton is { } controller && controller.Exists()
            ? Array.Find(controller.GameObject.GetAll<AutoUsePotion>(), found => found.conditionType == vital)?.useWhenRateLessThan ?? 0
            : 0;

    private static string NameOf(ConditionType? vital) => vital switch
    {
        ConditionType.Hp => "TEXT_HEALTH",
        ConditionType.Mp => "TEXT_MANA",
        ConditionType.Stamina => "TEXT_STAMINA",
        ConditionType.Food => "TEXT_FOOD",
        _ => "Water",
    };
}
