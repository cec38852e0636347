using Brevant;

namespace Torvane;

/// <summary>
/// Something is made at a fire. Whenever the player opens one, he is told about it and led to the thing; once it is made the
/// step goes on.
/// </summary>
public abstract class CampfireTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MainTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    private const string Campfire = "Campfire";

    private TState making;

    public override void OnLeave()
    {
        base.OnLeave();
        UnsubscriptionOpenCampFire();
    }

    protected void SubscriptionOpenCampFire()
    {
        UnsubscriptionOpenCampFire();
        CraftStationEntity.OnOpenCampFire += OnOpenCampfire;
    }

    protected void UnsubscriptionOpenCampFire() => CraftStationEntity.OnOpenCampFire -= OnOpenCampfire;

    /// <summary>Points at what is to be made.</summary>
    protected abstract void Lead(CraftPopup craftPopup);

    /// <summary>The way to the fire, and the work at it.</summary>
    protected void AddFireStates(TState shown, TState making, TState next)
    {
        this.making = making;
        On(shown, () => Say(shown, () =>
        {
            AddNavigatorByobjectName(Campfire).Forget();
            state.Change(making);
        }));
        On(making, () =>
        {
            Accept();
            SubscriptionOpenCampFire();
            FinishQuest(next, FinishMaking).Forget();
        });
    }

    /// <summary>The order is placed.</summary>
    protected void LeaveFire(CraftPopup craftPopup)
    {
        if (craftPopup.Exists())
            craftPopup.Close();
        FinishMaking();
    }

    protected void FinishMaking()
    {
        UnsubscriptionOpenCampFire();
        RemoveNavigator(Campfire);
    }

    private void OnOpenCampfire(CraftPopup craftPopup, StationType stationType)
    {
        if (stationType == StationType.Campfire)
            Say(making, () => Lead(craftPopup));
    }
}
