using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The way to where a quest goes on, if that is on this map. Whoever is sent to beasts stops before they see him.</summary>
public sealed class QuestWay : Component
{
    [Authored] private UICharacterQuest quest = null!;
    [Authored] private Button button = null!;
    [Authored] private Toggle mark = null!;

    protected override void OnCreated()
    {
        button.onClick.Add(Lead);
        quest.onUpdateData += _ => Show();
        Show();
    }

    private void Show() => button.GameObject.SetActive(
        quest.Data is { isComplete: false } entry && QuestPlaces.Of(entry).Place is not null);

    private void Lead()
    {
        if (quest.Data is { } entry && GameInstance.PlayingCharacter is { } player)
        {
            // A first mark would hide all the others.
            if (!UICharacterQuestsUtils.FindInSight(player).Exists(other => other.dataId == entry.dataId))
                mark.IsOn = true;
            QuestListPanel.Followed?.PutForward(entry.dataId);
        }
        // Whoever closes the last popup lets go of the character, too.
        GameObject.GetInParent<QuestDialogPopup>()?.Close();
        if (quest.Data is { } asked)
            Errand.Go(QuestPlaces.Of(asked));
    }
}
