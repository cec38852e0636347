using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// The other line of news about a quest: its name beside what has come further, or what it asks for beside its name. Where the
/// quest stands beside the world, that tells it, and nothing is told of one that is given up or handed in by then. Nor is it seen beside the list of
/// all quests, where it would seem to be another one.
/// </summary>
[HookOrder(LateFrame = 1)] // after what else makes way
public sealed class QuestNews : Component
{
    [Authored] private TextWrapper about = null!;

    /// <summary>In place of the sign, once what it tells of is done.</summary>
    [Authored] private GameObject? tick;

    private int questId;

    public void Tell(int quest, string? text, bool isDone)
    {
        questId = quest;
        tick?.SetActive(isDone);
        about.text = text ?? "";
        about.GameObject.SetActive(about.text.Length > 0);
    }

    protected override void OnEnabled()
    {
        if (QuestGlow.TryLight(questId)
            || GameInstance.PlayingCharacter is { } player && (player.IndexOfQuest(questId) is not (>= 0 and var index) || player.Quests[index].isComplete))
            GameObject.Destroy();
    }

    protected override void OnLateFrame()
    {
        if (QuestDialogPopup.Instance is not null)
            GetOrAdd<WidgetGroup>().Opacity = 0;
    }
}
