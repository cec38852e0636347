/*
 * Fills in the giver's face and name whenever the quest's data changes, and hides both when no
 * giver is found.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Who asks for what a quest wants: his face and his name, wherever he lives.</summary>
public sealed class QuestGiver : Component
{
    [Authored] private UICharacterQuest quest = null!;
    [Authored] private GameObject face = null!;
    [Authored] private SpeakerPicture picture = null!;
    [Authored] private Label giver = null!;

    private Npc? person;

    protected override void OnCreated()
    {
        picture.FindSpeaker = () => person?.entityPrefab;
        quest.onUpdateData += _ => Show();
        Show();
    }

    private void Show()
    {
        // Set before the face is switched on, since FindSpeaker reads this field. FindGiver ranks
        // whoever offers the quest above whoever only speaks of it.
        person = quest.Quest is { } asked ? QuestPlaces.FindGiver(asked) : null;
        face.SetActive(person is not null);
        giver.GameObject.SetActive(person is not null);
        giver.Text = person?.Title ?? "";
    }
}
