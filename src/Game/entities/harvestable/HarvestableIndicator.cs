/*
 * Switches the image on while the playing character is within updateWithinRange of the
 * harvestable, and off as soon as he isn't or either of them is missing. Hiding happens in the
 * same frame, while showing waits for updateRepeatRate.
 */
namespace Torvane;

/// <summary>Shows a mark over what can be harvested while the player is near.</summary>
public partial class HarvestableIndicator : Component
{
    public GameObject? imageIndicator;
    public float updateWithinRange = 30;
    public float updateRepeatRate = 0.5f;
    public HarvestableEntity? harvestableEntity;
    private double lastUpdateTime;

    protected override void OnCreated() => harvestableEntity ??= GetInParent<HarvestableEntity>(includeInactive: true);

    protected override void OnFrame()
    {
        if (!imageIndicator.Exists())
            return;
        if (!IsPlayerNear())
        {
            imageIndicator.SetActive(false);
            return;
        }
        // Leaving the range doesn't reset the time: whoever is back 0.2 after the last showing
        // waits about 0.3 more.
        if (Time.UnscaledNow - lastUpdateTime <= updateRepeatRate)
            return;
        lastUpdateTime = Time.UnscaledNow;
        imageIndicator.SetActive(true);
    }

    private bool IsPlayerNear() =>
        harvestableEntity.Exists()
        && GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && Vector3.Distance(player.EntityTransform.Position, harvestableEntity.EntityTransform.Position) <= updateWithinRange;
}
