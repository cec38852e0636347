/*
 * Opens the fuel panel with the campfire's own way of lighting, and describes a fuel by how long
 * one piece burns.
 */
using Torvane;

namespace Brevant;

public partial class CampfireEntity
{
    public Task OpenFuelPanel() => OpenFuelPanel(CallServerToLightFire, OnDisplaySeletecedItemDetail);

    /// <summary>How long a piece of it burns.</summary>
    public void OnDisplaySeletecedItemDetail(TextWrapper text, int dataId) =>
        text.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_SECONDS_EACH"), CurrentGameplayRule.GetFiringDuration(dataId, 1));
}
