/*
 * Switches a drop's indicator each frame by two distances: from player to drop, and from camera to
 * this component. Hiding happens at once. Showing waits for the next refresh, which also writes
 * icon and title anew.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>Shows what lies there while the player is near, unless it would be a large blot right before the lens.</summary>
public partial class ItemDropIndicator : Component
{
    private const float LeastFromLens = 3; // metres

    public GameObject? indicator;
    public TextWrapper? uiItemName;
    public Image? uiItemIcon;
    public float updateWithinRange = 5;
    /// <summary>
    /// Seconds between two refreshes, so a larger value means fewer.
    /// </summary>
    public float updateRepeatRate = 1;
    public ItemDropEntity? itemDropEntity;
    /// <summary>
    /// Lets the first refresh through, whatever the clock says.
    /// </summary>
    private double lastUpdateTime = double.NegativeInfinity;

    protected override void OnCreated() => itemDropEntity ??= GetInParent<ItemDropEntity>(includeInactive: true);

    protected override void OnFrame()
    {
        if (!indicator.Exists())
            return;
        if (!IsPlayerNear() || IsBeforeLens())
        {
            indicator.SetActive(false);
            return;
        }
        // Hiding doesn't reset the time: at a rate of 1, whoever returns 0.4 s after a refresh
        // waits another 0.6 s.
        if (Time.UnscaledNow - lastUpdateTime < updateRepeatRate)
            return;
        lastUpdateTime = Time.UnscaledNow;
        // The drop can't be null here, since IsPlayerNear has checked it.
        if (uiItemIcon.Exists() && GameInstance.Items.TryGetValue(itemDropEntity!.ItemDropData.dataId, out var item))
            uiItemIcon.Sprite = item.Icon;
        if (uiItemName.Exists())
            uiItemName.text = itemDropEntity!.EntityTitle;
        indicator.SetActive(true);
    }

    private bool IsPlayerNear() =>
        itemDropEntity.Exists()
        && GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && Vector3.Distance(player.EntityTransform.Position, itemDropEntity.EntityTransform.Position) <= updateWithinRange;

    private bool IsBeforeLens() => Camera.Main is { } camera && Vector3.Distance(camera.Transform.Position, Transform.Position) < LeastFromLens;
}
