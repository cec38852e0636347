using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Below the tasks of a quest: another one takes the same things, and so many are there for both.</summary>
public sealed class SharedGoodsLine : Component
{
    [Authored] private UICharacterQuest quest = null!;
    [Authored] private GameObject line = null!;
    [Authored] private Label other = null!;
    [Authored] private Label amount = null!;

    private (Quest Older, int Owned, int Wanted)? shown;

    protected override void OnCreated()
    {
        line.SetActive(false);
        quest.onUpdateData += _ => Show();
        quest.onUpdateUI += Show;
    }

    private void Show()
    {
        var found = quest.Data is { } entry && GameInstance.PlayingCharacterEntity is { } player ? SharedGoods.FindShared(player, entry) : null;
        if (found == shown)
            return;
        shown = found;
        line.SetActive(found is not null);
        if (found is not var (older, owned, wanted))
            return;
        other.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TOGETHER_WITH"), older.Title);
        amount.Text = $"{owned} / {wanted}";
    }
}
