using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>While a reward is to be chosen in a talk, each has a number; those of the answers follow. Before that the numbers belong to the answers.</summary>
public sealed class RewardKey : Component
{
    [Authored] private KeyCap key = null!;

    private NpcDialogPopup? talk;
    private int number;

    public static Button? Find(Component within, int number)
    {
        foreach (var reward in within.GameObject.GetAllInChildren<RewardKey>())
        {
            if (reward.number == number)
                return reward.Get<Button>();
        }
        return null;
    }

    /// <summary>For the button. Whoever presses it again still wants it.</summary>
    public void Choose()
    {
        if (Get<UICharacterItem>() is { IsSelected: false } reward)
            reward.OnClickSelect();
    }

    protected override void OnEnabled() => talk = GetInParent<NpcDialogPopup>();

    protected override void OnFrame()
    {
        var now = talk?.uiNpcDialog?.FindAnswer(static answer => answer.Data.paidByChoice is not null) is null ? 0 : Transform.SiblingIndex + 1;
        if (now == number)
            return;
        number = now;
        key.GameObject.SetActive(number > 0);
        key.Show("", TextFormat.Number(number, "0"));
    }
}
