/*
 * Leads the player to somebody at a fixed place, gets a talk opened and has him press an answer.
 * States go by their position in the enum: FirstState accepts the quest, the next ones mark the
 * way and are polled by LookAround until he is near or talking, and the last ones greet him and
 * wait for his answers. Greet opens the focus panel that Answer points with, so talking has to
 * come before answering. If the talk breaks off, MeetAgain marks the way again and returns to the
 * polling.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Somebody is looked up and spoken to, and given an answer.</summary>
public abstract class TravelTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, Vector3 place)
    : MainTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    /// <summary>
    /// Near enough to be shown the button. At a distance of 6 he is shown it, but an open dialog
    /// isn't yet taken for this talk, which needs less than distanceOfTalk.
    /// </summary>
    private const float distanceToNPC = 8;
    private const float distanceOfTalk = 4;
    private const double LongestSilence = 3;

    /// <summary>
    /// The positions are fixed, so the enum needs these four at 2 to 5 and its end after them.
    /// </summary>
    private readonly TState shown = states[2];
    private readonly TState reaching = states[3];
    private readonly TState talking = states[4];
    private readonly TState answering = states[5];
    private NavigatorObject? marker;
    private UIFocusSystemPanel? focusSystem;

    protected override bool SpeaksInTalk => IsTalking && (state.Current.Equals(talking) || state.Current.Equals(answering));

    protected override void AddStates()
    {
        On(FirstState, () =>
        {
            Accept();
            OnAccepted();
            Send(FirstState, () => state.Change(shown));
        });
        On(shown, () => Send(shown, () =>
        {
            ShowWay().Forget(EndLessons);
            state.Change(reaching);
        }));
        state.AddProcess(reaching, LookAround);
        On(talking, () =>
        {
            // Whoever has greeted him needn't be shown how.
            if (IsTalking)
            {
                Greet(true).Forget(EndLessons);
                return;
            }
            ClearScreen();
            FocusButtonActivate(succeed => Greet(succeed).Forget(EndLessons)).Forget(EndLessons);
        });
        On(answering, () => Answer().Forget(EndLessons));
    }

    protected virtual void OnAccepted() { }

    /// <summary>If none is, the first one will do.</summary>
    protected virtual bool IsMeant(UINpcDialogMenuAction answer) => true;

    /// <summary>Whether what he says to that answer asks for another.</summary>
    protected virtual bool IsAskedAgain(BaseNpcDialog? said) => false;

    private async Task ShowWay() => marker = await AddNavigator(place, null);

    private bool IsTalking => NpcDialogPopup.Instance is not null && IsWithin(distanceOfTalk);

    private bool IsWithin(float distance) =>
        BasePlayerCharacterController.Singleton?.MovementTransform is { } player && Vector3.Distance(player.Position, place) < distance;

    private void LookAround()
    {
        // The marker arrives from an async call, and nothing happens before it exists. An open
        // talk is then enough by itself; otherwise he must be free and near, with the button
        // visible to point at.
        if (marker.Exists()
            && (IsTalking || !HasGoneOn && TutorialManager.Instance.IsPlayerFree && IsWithin(distanceToNPC)
                && ControllerConsolePanel.Instance is { ActivateButton.GameObject.ActiveInHierarchy: true }))
            state.Change(talking);
    }

    private async Task Greet(bool succeed)
    {
        RemoveNavigator(marker);
        if (!succeed)
        {
            // Ends without Complete, since no talk was begun.
            state.Change(End);
            return;
        }
        // A hasty click must not end the talk before it has begun.
        focusSystem = await Open<UIFocusSystemPanel>();
        Say(talking, () =>
        {
            Complete();
            state.Change(answering);
        });
    }

    private async Task Answer()
    {
        Say(answering, null);
        // The dialog answered last. The loop waits for a different one, so the same dialog isn't
        // answered twice; null at first lets any dialog with data pass.
        BaseNpcDialog? answered = null;
        do
        {
            await WaitFor(() => FindAnswer() is not null && Talk()?.Data != answered);
            // The wait may have run out instead of succeeding, so the answer and the panel are
            // checked again before anything is pressed.
            if (FindAnswer()?.Get<Button>() is not { } button || !focusSystem.Exists())
            {
                MeetAgain();
                return;
            }
            answered = Talk()?.Data;
            await Pressed(focusSystem.FocusSystem, button);
            await WaitFor(() => Talk()?.Data != answered);
        }
        while (IsAskedAgain(Talk()?.Data));
        focusSystem.Close();
        Complete();
        state.Change(End);
    }

    /// <summary>Nobody came to the talk, or it was cut off.</summary>
    private void MeetAgain()
    {
        Interrupt();
        ShowWay().Forget(EndLessons);
        state.Change(reaching);
    }

    // The server answers, but nobody waits for it in the dark.
    private async Task WaitFor(Func<bool> condition)
    {
        // Returns when the time is up as well, without saying which it was, so callers have to
        // look again for themselves. Unscaled time runs on even while the game's time is slowed or
        // stopped.
        var end = Time.UnscaledNow + LongestSilence;
        await Wait.Until(() => condition() || Time.UnscaledNow > end, UntilLeft);
    }

    private static UINpcDialog? Talk() => NpcDialogPopup.Instance?.UINPCDialog;

    // Those of earlier talks are kept, hidden.
    private UINpcDialogMenu? FindAnswer()
    {
        // The first visible answer is kept in case none is meant. With a hidden one, then A, then
        // B, B is returned if only B is meant, and A if neither is.
        UINpcDialogMenu? first = null;
        var answers = Talk()?.CacheMenuList.Uis;
        // Without an open dialog the count is null, the comparison is false, and the result is
        // null.
        for (var i = 0; i < answers?.Count; i++)
        {
            if (!answers[i].ActiveInHierarchy || answers[i].Get<UINpcDialogMenu>() is not { } answer)
                continue;
            if (IsMeant(answer.Data))
                return answer;
            first ??= answer;
        }
        return first;
    }
}
