using Engine.Net;
using Torvane;

namespace Brevant;

/// <summary>What beginners have no use for is seen from a level on, or as soon as they have the quest that tells of it.</summary>
public sealed class SinceLevel : Component
{
    [Authored] private int level;
    [Authored] private string questId = "";

    [Authored] private GameObject shown = null!;

    private BasePlayerCharacterEntity? followed;

    protected override void OnEnabled()
    {
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onLevelChange += OnLevelChange;
        followed?.onQuestsOperation += OnQuestsOperation;
        Show();
    }

    protected override void OnDisabled()
    {
        followed?.onLevelChange -= OnLevelChange;
        followed?.onQuestsOperation -= OnQuestsOperation;
    }

    private void OnLevelChange(int newLevel) => Show();

    private void OnQuestsOperation(SyncListOperation operation, int index) => Show();

    private void Show() => shown.SetActive(
        followed is { } player && (player.Level >= level || player.IndexOfQuest(BaseGameData.MakeDataId(questId)) >= 0));
}
