/*
 * Leads the player to a character and through the start of a talk. The states run from FirstState
 * through shown, reaching, talking and answering to End. ShowWay sets the marker that LookAround
 * needs before it lets the talk begin, and Greet removes it. Subclasses add to this through
 * OnAccepted and IsAskedAgain.
 */
using Brevant;

namespace Torvane;

/// <summary>Somebody is looked up and spoken to, and given the first answer that he offers.</summary>
public abstract class TravelTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, Vector3 place)
    : MainTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    private const float distanceToNPC = 8;

    /// <summary>
    /// The steps are taken by position, so the state list needs at least six entries, with these
    /// four at indexes 2 to 5.
    /// </summary>
    private readonly TState shown = states[2];
    private readonly TState reaching = states[3];
    private readonly TState talking = states[4];
    private readonly TState answering = states[5];
    private NavigatorObject? marker;

    protected override void AddStates()
    {
        On(FirstState, () =>
        {
            Accept();
            OnAccepted();
            Say(FirstState, () => state.Change(shown));
        });
        On(shown, () => Say(shown, () =>
        {
            ShowWay().Forget();
            state.Change(reaching);
        }));
        // A check repeated while reaching lasts, since arrival raises no event here.
        state.AddProcess(reaching, LookAround);
        On(talking, () =>
        {
            UIManager.Instance?.ClosePopups();
            FocusButtonActivate(Greet).Forget();
        });
        On(answering, () => Answer().Forget());
    }

    protected virtual void OnAccepted() { }

    /// <summary>Whether what he says to the first answer asks for another.</summary>
    protected virtual bool IsAskedAgain(BaseNpcDialog? said) => false;

    private async Task ShowWay() => marker = await AddNavigator(place, null);

    private void LookAround()
    {
        // The marker comes from an unawaited task, so it may still be missing when this state
        // starts. The activate button must also be visible, as the next step focuses on it.
        if (!marker.Exists() || ControllerConsolePanel.Instance is not { ActivateButton.GameObject.ActiveInHierarchy: true })
            return;
        // Strictly nearer than 8: at 7.9 the talk begins, at exactly 8 it doesn't.
        if (BasePlayerCharacterController.Singleton?.MovementTransform is { } player && Vector3.Distance(player.Position, place) < distanceToNPC)
            state.Change(talking);
    }

    private void Greet(bool succeed)
    {
        // Done before the result is looked at, so the marker goes on failure, too.
        RemoveNavigator(marker);
        if (!succeed)
        {
            state.Change(End);
            return;
        }
        Say(talking, () =>
        {
            Complete();
            state.Change(answering);
        });
    }

    private async Task Answer()
    {
        await Wait.Until(() => NpcDialogPopup.Instance is not null, UntilLeft);
        // Started once, before the loop. Further rounds await the same finished task and go on at
        // once.
        var words = Said(answering);
        for (BaseNpcDialog? answered = null; ;)
        {
            // In the first round answered is null, so a dialog with data will do; later the dialog
            // must differ from the one just answered.
            await Wait.Until(() => FirstAnswer() is not null && Talk()?.Data != answered, UntilLeft);
            if (await Open<UIFocusSystemPanel>() is not { } popup || FirstAnswer()?.Get<Engine.Widgets.Button>() is not { } button)
                break;
            await words;
            // Noted before the press, because the press may bring the next dialog.
            answered = Talk()?.Data;
            await Pressed(popup.FocusSystem, button);
            popup.Close();
            // Gives the dialog ten frames to move on before its data is judged.
            await Wait.Frames(10, UntilLeft);
            if (!IsAskedAgain(Talk()?.Data))
                break;
        }
        Complete();
        state.Change(End);
    }

    private static UINpcDialog? Talk() => NpcDialogPopup.Instance?.UINPCDialog;

    // Those of earlier talks are kept, hidden.
    private static GameObject? FirstAnswer() => Talk()?.CacheMenuList.Uis is [{ ActiveInHierarchy: true } first, ..] ? first : null;
}
