/*
 * Ties a slider to the potion use of the same condition type on the player's controller. Without
 * such a potion or a slider it does nothing.
 */
using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>How low a vital has to be before a potion is drunk.</summary>
public partial class AutoPotionSlider : Component
{
    public ConditionType conditionType;

    private AutoUsePotion? potion;

    public Slider? slider { get; private set; }

    protected override void OnCreated()
    {
        potion = BasePlayerCharacterController.Singleton is { } controller && controller.Exists()
            ? Array.Find(controller.GameObject.GetAll<AutoUsePotion>(), found => found.conditionType == conditionType)
            : null;
        if (potion is null || Get<Slider>() is not { } found)
            return;
        slider = found;
        (slider.Min, slider.Max) = (0, 1);
        // Reached only with a potion found, so OnValueChanged can rely on it.
        slider.onValueChanged.AddOnce(OnValueChanged);
    }

    protected override void OnEnabled()
    {
        // The saved level goes first; the potion's own is the fallback until one was saved.
        if (potion is not null)
            slider?.Value = Preferences.GetFloat(conditionType.ToString(), potion.useWhenRateLessThan);
    }

    private void OnValueChanged(float level)
    {
        potion!.SetUseWhenRateLessThan(level);
        Preferences.SetFloat(conditionType.ToString(), level);
    }
}
