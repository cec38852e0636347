using Brevant;
using Engine.Devices;
using Engine.Widgets;
using QEL;

namespace Torvane;

/// <summary>
/// A step of any tutorial: entered, called each frame, left. Whatever it opened, blocked or waits for ends when it is left,
/// and leaving may be repeated.
/// </summary>
public abstract partial class BaseTutorialController : BaseStateController
{
    protected readonly PlayerCharacterController? controller = BasePlayerCharacterController.Singleton as PlayerCharacterController;
    protected TutorialPanel tutorialPanel = null!;
    protected NavigatorPopup? navigatorPopup;
    protected CancellationTokenSource? cancellationTokenSource;

    private readonly List<BaseDialog> opened = [];
    private BasePlayerCharacterEntity? watched;

    /// <summary>Whether it is teaching now. Until then, and once it is left, it has no say in its quest.</summary>
    public bool HasBegun
    {
        get;
        protected set
        {
            field = value;
            levelAtBegin = GameInstance.PlayingCharacter?.Level ?? 1;
        }
    }

    /// <summary>Whoever had other things to do while he was taught. Until he is spoken to again, nobody shows him what belongs to it.</summary>
    protected bool HasGoneOn { get; set; }

    /// <summary>Nothing is to be done for it: whoever has turned away from it is through.</summary>
    protected virtual bool IsOnlyShown => false;

    /// <summary>For every wait of the step.</summary>
    protected CancellationToken UntilLeft => (cancellationTokenSource ??= new()).Token;

    public override void OnEnter()
    {
        // The player may write or look for his way: what the lesson has to say waits for that. And whoever turned away from what he was shown
        // at a fire has come to make something else there.
        if (Focus.IsTyping || BigMapPopup.Instance is { GameObject.ActiveInHierarchy: true } || HasGoneOn && CraftPopup.Instance is not null)
            return;
        if (GameInstance.PlayingCharacterEntity is { } player && player.Exists() && !player.IsDead())
            ClearScreen();
    }

    /// <summary>For what the step is about to show. Nobody is ever thrown out of a talk for that.</summary>
    protected static void ClearScreen()
    {
        if (NpcDialogPopup.Instance is null)
            UIManager.Instance?.ClosePopups();
    }

    public override void Update() { }

    public override void OnLeave()
    {
        HasBegun = false;
        CloseUI();
        Interrupt();
        WithdrawSkip();
    }

    /// <summary>Each frame in state 0: whether the step can begin.</summary>
    public abstract void CheckConditionProcess();

    /// <summary>Completes a second after everything that the quest asks for is done.</summary>
    public async Task<bool> WaitingQuestFinished(Quest? questTarget)
    {
        var left = UntilLeft;
        for (var isDone = false; !isDone;)
        {
            isDone = QuestPlayerManager.instance is { } quests && (quests.CheckIsAllTaskDone(questTarget) || quests.CheckIsQuestCompelete(questTarget));
            await Wait.Milliseconds(1000, left);
        }
        return true;
    }

    /// <summary>Ends what is being said, pointed at and waited for.</summary>
    protected void Interrupt()
    {
        watched?.onDead.Remove(StartAgain);
        watched = null;
        var open = opened.ToArray();
        opened.Clear();
        foreach (var dialog in open)
        {
            if (dialog.Exists())
                dialog.Close();
        }
        if (tutorialPanel.Exists())
            Block(false);
        cancellationTokenSource?.Cancel();
        cancellationTokenSource?.Dispose();
        cancellationTokenSource = null;
    }

    /// <summary>Whoever is being led is spoken to at once.</summary>
    protected virtual bool IsLed => opened.Exists(dialog => dialog.Exists()) || CraftPopup.Instance is not null;

    /// <summary>Everybody else lets the player talk.</summary>
    protected virtual bool SpeaksInTalk => false;

    private bool IsTalkInTheWay => !SpeaksInTalk && NpcDialogPopup.Instance is not null;

    /// <summary>Takes the controls, but never from somebody who is busy, is being bitten or lies dead.</summary>
    protected async Task Hold()
    {
        await UntilFree();
        Block(true);
    }

    /// <summary>Whether somebody may speak to a player who isn't being led.</summary>
    protected virtual bool IsHeard => Unasked.MayOpen;

    private async Task UntilFree()
    {
        if (!IsFree())
            await Wait.Until(IsFree, UntilLeft);
    }

    /// <summary>Where the player can be shown how something is used.</summary>
    protected virtual bool IsTaughtHere => TutorialManager.Instance.IsAtTeacher;

    /// <summary>Until the player is free to learn something. False: he has gone on meanwhile, and nobody stops him there.</summary>
    protected async Task<bool> IsStillHere()
    {
        if (!HasGoneOn && IsTaughtHere && !IsFree())
            await Wait.Until(() => IsFree() || !IsTaughtHere, UntilLeft);
        return !HasGoneOn && IsTaughtHere;
    }

    private bool IsFree() => !IsInTrouble() && !Focus.IsTyping && !IsTalkInTheWay && (IsLed || IsHeard);

    /// <summary>While clicks are blocked the log says by whom.</summary>
    protected void Block(bool isActive) => tutorialPanel.SetActiveBlockInteract(isActive, GetType().Name);

    /// <summary>
    /// A popup that goes with the step. Whoever is bitten or dies before one, or loses what it points at, goes on from where
    /// the step was saved.
    /// </summary>
    protected async Task<T?> Open<T>() where T : BaseDialog
    {
        var left = UntilLeft;
        if (UIManager.Instance is not { } ui || await ui.CreateDialog<T>() is not { } popup)
            return null;
        if (left.IsCancellationRequested)
        {
            popup.Close();
            throw new OperationCanceledException(left);
        }
        opened.RemoveAll(dialog => !dialog.Exists());
        opened.Add(popup);
        if (popup is UIFocusSystemPanel focus)
        {
            focus.FocusSystem.SetCallbackOnLost(StartAgain);
            focus.FocusSystem.SetCallbackOnLeft(Leave);
        }
        if (watched is null && GameInstance.PlayingCharacterEntity is { } player)
        {
            watched = player;
            player.onDead.Add(StartAgain);
            LetAnswer(player, player.CurrentHp, left).Forget(EndLessons);
        }
        return popup;
    }

    /// <summary>Something that the step leads through can't be shown. It comes again on the next map; until then nobody is held up.</summary>
    protected static void EndLessons() => TutorialManager.Instance.ClearTutorial();

    private bool IsInTrouble() =>
        controller.Exists() && controller.PlayingCharacterEntity is { } player && (player.IsDead() || controller.IsHunted());

    // To a beast or to another player. Whoever isn't the host hears of bites only by what they cost.
    private async Task LetAnswer(BasePlayerCharacterEntity player, int hp, CancellationToken left)
    {
        while (player.Exists())
        {
            await Wait.Until(
                () => !player.Exists() || player.CurrentHp != hp || IsMarked(player) || IsNeeded(player) || IsWalkingOff() || IsLeaving(), left);
            if (IsLeaving())
                Leave();
            else if (IsWalkingOff())
            {
                Block(false);
                ((DialogueSystemPopup)opened[0]).GoOnAlone();
            }
            if (player.Exists() && (player.CurrentHp < hp && IsInTrouble() || IsMarked(player) || IsNeeded(player)))
                StartAgain();
            hp = player.CurrentHp;
        }
    }

    // Words would lie over the ground that he has to leave.
    private bool IsMarked(BasePlayerCharacterEntity player) =>
        controller.Exists() && !player.IsDead() && controller.FindStriker(player.EntityTransform.Position) is not null;

    // Whoever is only spoken to can answer another player meanwhile.
    private bool IsNeeded(BasePlayerCharacterEntity player) => player.Dueling.IsDueling || FreeMoment.IsAsked && opened is not [DialogueSystemPopup];

    // Whoever is only spoken to may have somewhere to go, and listens on his way. A talk that opens meanwhile comes first.
    private bool IsWalkingOff() =>
        opened is [DialogueSystemPopup { IsAlone: false }]
        && opened[0].Exists()
        && (IsTalkInTheWay
            || FreeMoment.IsAsked
            || CraftPopup.Instance is null && PanelAccess.IsNoneOpen && !Focus.IsTyping && (HasTried("Horizontal") || HasTried("Vertical")));

    // Nobody has to press what is pointed at, or to hear all of it. With a gamepad in a panel the stick looks for it.
    private bool IsLeaving()
    {
        if (Focus.IsTyping || !IsPointing && HeldBy is null)
            return false;
        return Keyboard.WentDown(Key.Escape)
            || HasTried(UIStackManager.CloseButton)
            || IsPointing && (!Gamepads.AreUsed || PanelAccess.IsNoneOpen) && (HasTried("Horizontal") || HasTried("Vertical"));
    }

    private bool IsPointing => opened.Exists(static dialog => dialog is UIFocusSystemPanel && dialog.Exists());

    private DialogueSystemPopup? HeldBy =>
        opened.Find(static dialog => dialog is DialogueSystemPopup { IsAlone: false } && dialog.Exists()) as DialogueSystemPopup;

    private void Leave()
    {
        if (IsPointing)
        {
            HasGoneOn = true;
            GoBack();
        }
        else if (HeldBy is { } words)
        {
            words.GoOnAlone();
            words.End();
        }
    }

    private static bool HasTried(string action) => InputManager.TryGetInputAction(action, out var found) && found.WasTried;

    private void StartAgain()
    {
        if (opened.Exists(dialog => dialog.Exists()))
            GoBack();
    }

    /// <summary>To where the step was saved.</summary>
    protected void GoBack()
    {
        Log.Info($"{GetType().Name} was interrupted and begins again");
        OnLeave();
        OnEnter();
    }
}
