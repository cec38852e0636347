using Brevant;

namespace Torvane;

/// <summary>Where to put what the bag has no room for. Nobody needs to know before it fills.</summary>
public class StorageTutorial(TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : SideTutorial<StorageTutorialState>(tutorialPanel, tutorialType)
{
    private const int FewSlots = 5;

    protected override bool IsOnlyShown => true;

    protected override bool IsDue(BasePlayerCharacterEntity player) =>
        GenericLayoutPanel.Instance?.StorageButton is { IsInteractable: true, GameObject.ActiveInHierarchy: true }
        && player.CachedData.TotalItemSlot >= player.CachedData.LimitItemSlot - FewSlots;

    protected override void AddStates() => On(StorageTutorialState.FocusStorage, () =>
    {
        Accept();
        Show(GenericLayoutPanel.Instance?.StorageButton?.GameObject, StorageTutorialState.FocusStorage, Finish).Forget(EndLessons);
    });
}
