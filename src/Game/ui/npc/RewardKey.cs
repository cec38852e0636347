using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>In a talk each thing that can be chosen as a reward has a number, after that of the answer.</summary>
public sealed class RewardKey : Component
{
    private const int First = 2;

    [Authored] private KeyCap key = null!;

    private bool isInTalk;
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

    protected override void OnEnabled() => isInTalk = GetInParent<NpcDialogPopup>() is not null;

    protected override void OnFrame()
    {
        var now = isInTalk ? First + Transform.SiblingIndex : 0;
        if (now == number)
            return;
        number = now;
        key.GameObject.SetActive(number > 0);
        key.Show("", TextFormat.Number(number, "0"));
    }
}
