/*
 * Shows needed items as rows under reqTable. UpdateData fills the rows from the front, copies
 * reqPrefab only when they run out and hides those left over, so rows are kept for the next recipe
 * and not destroyed.
 */
using Brevant;

namespace Torvane;

/// <summary>A row for each thing that is needed, with what there is of it.</summary>
public partial class UIRefineItemReqAmounts : UIItemAmounts
{
    public Transform reqTable = null!;
    public UIRefineReq reqPrefab = null!;

    /// <summary>Whether the work also takes from the storage.</summary>
    public bool countsStorages = true;

    private readonly List<UIRefineReq> rows = [];

    /// <summary>
    /// Without a character, or with storages left out, the base decides; if it gives no function,
    /// UpdateData takes 0 as owned.
    /// </summary>
    protected override Func<BaseItem, int>? FindOwned() =>
        countsStorages && GameInstance.PlayingCharacter is { } player ? item => player.CountItemFromAllStorages(item.DataId) : base.FindOwned();

    protected override void UpdateData()
    {
        var owned = FindOwned();
        var used = 0;
        foreach (var (item, amount) in Data ?? [])
        {
            // Copied inactive and switched on once filled, so that a half-written row isn't seen.
            if (used == rows.Count)
                rows.Add(reqPrefab.Copy(reqTable.GameObject, active: false));
            var row = rows[used++];
            var there = owned?.Invoke(item) ?? 0;
            var line = LineOf(item, amount, there);
            row.uiItemName?.Text = line;
            row.uiLine?.text = line;
            row.uiItemIcon?.Sprite = item.Icon;
            row.Get<StoryTip>()?.Tell(item, there < amount);
            row.GameObject.SetActive(true);
        }
        // Goes on from where filling stopped: with 5 rows and 2 needs, rows 2 to 4 are hidden.
        for (; used < rows.Count; used++)
            rows[used].GameObject.SetActive(false);
    }
}
