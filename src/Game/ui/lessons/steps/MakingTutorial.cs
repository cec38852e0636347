using Brevant;

namespace Torvane;

/// <summary>The thing at one place of the fire's list is made, and then worn, if it can be.</summary>
public abstract class MakingTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, int craftIndex, string? itemEquipId = null)
    : CampfireTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    private TState AfterMaking => itemEquipId is null ? End : states[^2];

    protected override void AddStates()
    {
        AddFireStates(states[1], states[2], AfterMaking);
        if (itemEquipId is not null)
            On(AfterMaking, () => Say(AfterMaking, () => OnUseItem(itemEquipId, true, _ => state.Change(End)).Forget()));
    }

    protected override void Lead(CraftPopup craftPopup) =>
        OnCraftItem(craftIndex, craftPopup, () =>
        {
            LeaveFire(craftPopup);
            OnOrdered();
        }).Forget();

    protected virtual void OnOrdered() { }
}
