/*
 * Redraws the pin on each update of the quest's data and hides it once the quest is complete or
 * gone.
 */
using Torvane;

namespace Brevant;

/// <summary>The number that an open quest has everywhere.</summary>
public sealed class QuestNumber : Component
{
    [Authored] private UICharacterQuest quest = null!;
    [Authored] private NumberedPin disc = null!;

    protected override void OnCreated()
    {
        quest.onUpdateData += _ => Show();
        Show();
    }

    private void Show()
    {
        var entry = quest.Data;
        disc.GameObject.SetActive(entry is { isComplete: false });
        // The third quest, at index 2, gets 3; one without a known place gets 0.
        disc.Number = entry is not null && QuestPlaces.Of(entry).Place is not null ? quest.IndexOfData + 1 : 0;
    }
}
