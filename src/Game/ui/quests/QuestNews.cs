using Brevant;

namespace Torvane;

/// <summary>
/// The other line of news about a quest: its name beside what has come further, or what it asks for beside its name. Where the
/// quest stands beside the world, that tells it, and nothing is told of one that is given up by then.
/// </summary>
public sealed class QuestNews : Component
{
    [Authored] private TextWrapper about = null!;

    private int questId;

    public void Tell(int quest, string? text)
    {
        questId = quest;
        about.text = text ?? "";
        about.GameObject.SetActive(about.text.Length > 0);
    }

    protected override void OnEnabled()
    {
        if (QuestGlow.TryLight(questId) || GameInstance.PlayingCharacter?.IndexOfQuest(questId) < 0)
            GameObject.Destroy();
    }
}
