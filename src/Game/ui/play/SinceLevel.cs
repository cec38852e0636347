using Engine.Net;
using Torvane;

namespace Brevant;

/// <summary>
/// What beginners have no use for is seen from a level on, or as soon as they have the quest that tells of it. In a fight nobody has
/// eyes for it, so it comes afterwards.
/// </summary>
public sealed class SinceLevel : Component
{
    [Authored] private int level;
    [Authored] private string questId = "";

    /// <summary>What calls somebody back means nothing to who has only just come.</summary>
    [Authored] private bool waitsForSecondDay;

    [Authored] private GameObject shown = null!;

    private BasePlayerCharacterEntity? followed;
    private bool isDue;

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

    protected override void OnFrame()
    {
        if (!isDue || PlayerCharacterController.IsFighting)
            return;
        isDue = false;
        shown.SetActive(true);
    }

    private void OnLevelChange(int newLevel) => Show();

    private void OnQuestsOperation(SyncListOperation operation, int index) => Show();

    private void Show()
    {
        isDue = followed is { } player && (!waitsForSecondDay || FirstDay.IsOver) && (player.Level >= level || player.IndexOfQuest(BaseGameData.MakeDataId(questId)) >= 0);
        if (!isDue)
            shown.SetActive(false);
    }
}
