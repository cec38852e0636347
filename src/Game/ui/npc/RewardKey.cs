using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>In a talk each thing that can be chosen as a reward has a number: after that of the answer, or before it if one has to choose first.</summary>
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

    protected override void OnEnabled() => talk = GetInParent<NpcDialogPopup>();

    protected override void OnFrame()
    {
        var now = talk is null ? 0 : Transform.SiblingIndex + (talk.UINPCDialog?.FindAnswer(1) is null ? 1 : 2);
        if (now == number)
            return;
        number = now;
        key.GameObject.SetActive(number > 0);
        key.Show("", TextFormat.Number(number, "0"));
    }
}
