using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>In a talk each thing that can be chosen as a reward has a number, after that of the answer: the same when it's promised and when it's given.</summary>
public sealed class RewardKey : Component
{
    private const int First = 2;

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
        var now = talk is null ? 0 : Transform.SiblingIndex + First;
        if (now == number)
            return;
        number = now;
        key.GameObject.SetActive(number > 0);
        key.Show("", TextFormat.Number(number, "0"));
    }
}
