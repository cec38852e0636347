using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>A quest is done and gives one of several things: which one is it to be?</summary>
public partial class UIQuestRewardItemSelection : UICharacterItems
{
    /// <summary>On the button: whoever points at another one reads its tip, and might think that he gets that.</summary>
    public Label? textTake;

    /// <summary>What the player has chosen before he was asked.</summary>
    internal static (Quest? Quest, BaseItem? Item) Wish { get; set; }

    public override void OnSelect(UICharacterItem ui)
    {
        base.OnSelect(ui);
        textTake?.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TAKE_THIS"), ui.Item?.PlainTitle ?? "");
    }

    public void UpdateData(int questDataId) => UpdateData(GameInstance.Quests.GetValueOrDefault(questDataId));

    public void UpdateData(Quest? quest)
    {
        if (quest is null)
            return;
        inventoryType = InventoryType.Unknow;
        UpdateData(GameInstance.PlayingCharacterEntity, quest.selectableRewardItems.Select(reward => quest.MakeReward(reward.item!, reward.amount)).ToList());
        // There is room for whatever is told of each, so that the button below doesn't move.
        for (var i = CacheSelectionManager.Count - 1; i >= 0; i--)
        {
            CacheSelectionManager.Select(i);
            uiDialog?.GetInChildren<FactGroups>()?.Settle();
            Get<HighAsContent>()?.Fit();
        }
    }

    /// <summary>Whoever has chosen already isn't asked again.</summary>
    public static bool TakeWish(Quest quest)
    {
        var index = Wish.Quest == quest ? Array.FindIndex(quest.selectableRewardItems, reward => reward.item == Wish.Item) : -1;
        Wish = default;
        if (index >= 0)
            Take((byte)index).Forget();
        return index >= 0;
    }

    // Whoever asks hasn't finished yet.
    private static async Task Take(byte index)
    {
        await Wait.Frame;
        GameInstance.PlayingCharacterEntity?.NpcAction.CallServerSelectQuestRewardItem(index);
    }

    /// <summary>For a button. Nothing is taken until something is chosen.</summary>
    public void OnClickSelectRewardItem()
    {
        if (CacheSelectionManager.SelectedUI is not { } chosen)
            return;
        GameInstance.PlayingCharacterEntity?.NpcAction.CallServerSelectQuestRewardItem((byte)chosen.IndexOfData);
        Hide();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetMode(UISelectionMode.Toggle);
    }
}
