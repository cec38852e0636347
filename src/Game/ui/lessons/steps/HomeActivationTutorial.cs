/*
 * Leads a player of level 5 or more to a safe zone and shows him the home button there. Most
 * states say their words and move on in the callback, while WaitingReachSafezone is looked at
 * again and again until the player has arrived. The last words end the lesson through Finish.
 */
using Brevant;

namespace Torvane;

/// <summary>The player is old enough for a house.</summary>
public class HomeActivationTutorial(
    TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : SideTutorial<HomeActivationState>(tutorialPanel, tutorialType)
{
    private const string saveZoneName = "SaveZone";
    private const int levelTraget = 5;

    protected override bool IsOnlyShown => true;

    protected override bool IsDue(BasePlayerCharacterEntity player) => player.Level >= levelTraget;

    protected override void AddStates()
    {
        On(HomeActivationState.StartMessageHomeActivation, () =>
        {
            Accept();
            Send(HomeActivationState.StartMessageHomeActivation, () => state.Change(HomeActivationState.ShowNavigatorSafeZone));
        });
        On(HomeActivationState.ShowNavigatorSafeZone, () => Say(HomeActivationState.ShowNavigatorSafeZone, () =>
        {
            AddNavigatorByobjectName(saveZoneName).Forget(EndLessons);
            state.Change(HomeActivationState.WaitingReachSafezone);
        }));
        state.AddProcess(HomeActivationState.WaitingReachSafezone, () =>
        {
            // Being there isn't enough, he must be free as well. Without a character entity the
            // wait simply goes on.
            if (GameInstance.PlayingCharacterEntity is not { IsInSafeArea: true } || !TutorialManager.Instance.IsPlayerFree)
                return;
            CloseUI();
            state.Change(HomeActivationState.FocusHomeButton);
        });
        On(HomeActivationState.FocusHomeButton, () => Say(HomeActivationState.FocusHomeButton, () => FocusHomeButton().Forget(EndLessons)));
        On(HomeActivationState.IntroduceHome, () => Say(HomeActivationState.IntroduceHome, Finish));
    }

    private async Task FocusHomeButton()
    {
        // The focus panel is opened only if the button can be seen. If either is missing, the
        // pressing is left out and the words about the house still follow, so the lesson can't get
        // stuck here.
        if (GenericLayoutPanel.Instance?.HomeButton is { GameObject.ActiveInHierarchy: true } button && await Open<UIFocusSystemPanel>() is { } popup)
        {
            await Pressed(popup.FocusSystem, button);
            popup.Close();
        }
        state.Change(HomeActivationState.IntroduceHome);
    }
}
