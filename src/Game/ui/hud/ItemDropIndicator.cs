using Engine.Widgets;

namespace Torvane;

/// <summary>Shows name and picture of what lies there while the player is near.</summary>
public partial class ItemDropIndicator : Component
{
    public GameObject? indicator;
    public TextWrapper? uiItemName;
    public Image? uiItemIcon;
    public float updateWithinRange = 5;
    public float updateRepeatRate = 1;
    public ItemDropEntity? itemDropEntity;
    private double lastUpdateTime = double.NegativeInfinity;

    protected override void OnCreated() => itemDropEntity ??= GetInParent<ItemDropEntity>(includeInactive: true);

    protected override void OnFrame()
    {
        if (!indicator.Exists())
            return;
        if (!IsPlayerNear())
        {
            indicator.SetActive(false);
            return;
        }
        if (Time.UnscaledNow - lastUpdateTime < updateRepeatRate)
            return;
        lastUpdateTime = Time.UnscaledNow;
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
}
