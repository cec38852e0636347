using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Somebody speaks, line by line and letter by letter. A tap shows the whole line, the next one goes on.</summary>
public partial class DialogueSystemPopup : BaseDialog, IKeyTaker
{
    private const float textSpeed = 0.025f;

    // Whoever presses something as it appears means something else, and nobody reads the end of a line as it is written.
    private const double TimeToNotice = 0.7;
    private const double TimeToRead = 0.35;

    // While one walks
    private const double TimeToLook = 1.5;
    private const double TimeForLetter = 0.045;

    private const float AsideWidth = 588;
    private const float AsideMargin = 16;
    private const float AsideHeight = 128;
    private static readonly Vector2 high = new(-30, -78); // between the bars and whoever else plays here

    private const float Restless = 0.05f; // of the screen's height

    // Of the height below the words.
    private const float HeadsBelow = 0.75f;

    public Label textMessage = null!;
    public Button btnSkip = null!;
    public Image next = null!;

    /// <summary>Up in the sky it hides neither the hero nor what he is sent for. It stands aside where a panel is open at the right.</summary>
    [Authored] private RectTransform box = null!;

    [Authored] private LessonSpeaker speaker = null!;

    /// <summary>Runs down where no key goes on: nobody has to wait for one.</summary>
    [Authored] private RectTransform left = null!;

    [RunTime] public Action? callbackOnFinishDialogue;

    private static readonly Func<int, bool> wasPressed = code => WasPressed(KeyConvertUtils.KeyCodeToKey(code));

    private float fullWidth;
    private bool? isAside;
    private Routine? typeTextCoroutine;
    private bool isAuto;
    private string[] lines = [];
    private int index;
    private double readableFrom;

    // Nothing that the player did has led to these words.
    private bool isUnasked;

    // Of the pointer, since they appeared or the last click.
    private Vector2 restingPlace;

    // They have just appeared, and what is pressed is for what was there before.
    private bool isNew;

    private bool IsWritten => textMessage.ShownLetters == textMessage.LetterCount;

    /// <summary>The player walks on and listens.</summary>
    public bool IsAlone { get; private set; }

    /// <summary>Because he had something else to do.</summary>
    public bool IsLeft { get; private set; }

    // Whoever walks on and talks to somebody, or looks at his map, hears the rest afterwards. What he could read by then isn't said again:
    // it would stand beside somebody else's words.
    private bool IsWaiting => IsAlone && (NpcDialogPopup.Instance is not null || !PanelAccess.IsNoneOpenButQuestions);

    private bool IsReadBeforeTalk => IsWaiting && NpcDialogPopup.Instance is not null && IsRead;

    /// <summary>Whether all of it could be read.</summary>
    internal bool IsRead => box.GameObject.ActiveSelf && !isNew && IsWritten && index == lines.Length - 1;

    private static bool IsBusy =>
        Keyboard.IsTouched || Mouse.IsTouched || Gamepads.First.IsTouched || !TutorialManager.Instance.IsPlayerFree;

    /// <summary>Whom the player listens to and should see.</summary>
    public NpcEntity? Partner => IsAlone || isAside != false || NpcDialogPopup.Instance is not null ? null : speaker.Partner;

    /// <summary>Below the words.</summary>
    public HeadRoom HeadRoom => new(new(0, box.WorldRect.Y * HeadsBelow - Screen.Height / 2f));

    public static DialogueSystemPopup? Instance { get => field.Exists() ? field : null; private set; }

    public void PlayDialogue(string[] linesMessage, bool isAutoPlay)
    {
        (lines, index, isAuto) = (linesMessage, 0, isAutoPlay);
        next.GameObject.SetActive(true);
        Hold(!isNew);
        Initialized();
        PlayTypeText();
        readableFrom = Time.Now + TimeToNotice;
    }

    /// <summary>
    /// For words out of the blue. They take nothing until they were noticed; whoever is busy then, or does something else later,
    /// hears them on his way.
    /// </summary>
    public void PlayUnasked(string[] linesMessage)
    {
        isUnasked = isNew = true;
        PlayDialogue(linesMessage, false);
        GetOrAdd<WidgetGroup>().TakesPointer = false;
    }

    public static bool IsSeen => Instance is { box.GameObject.ActiveInHierarchy: true };

    /// <summary>Whether its words stand there.</summary>
    public static bool IsAt(Rectangle place) =>
        Instance is { box.GameObject.ActiveInHierarchy: true } words && words.box.WorldRect.Meet(place) is { Width: > 0, Height: > 0 };

    public void SetCallbackOnFinishDialogue(Action? callback) => callbackOnFinishDialogue = callback;

    /// <summary>The words go on by themselves, as fast as one reads, and take nothing from whoever walks on.</summary>
    public void GoOnAlone(bool isLeft = true)
    {
        IsLeft = isLeft;
        if (!IsAlone)
            (BasePlayerCharacterController.Singleton as PlayerCharacterController)?.TakePress();
        Hold(false);
        next.GameObject.SetActive(false);
        left.GameObject.SetActive(true);
        StartRoutine(ReadAlong());
    }

    /// <summary>
    /// A click on the words goes on, and so does one of somebody who reads, wherever his pointer rests. Whoever has moved it to the ground,
    /// a foe or a button means that, as with a key.
    /// </summary>
    internal void LeaveFor(PointerEvent pointer)
    {
        var isMeant = Vector2.Distance(pointer.Position, restingPlace) > Screen.Height * Restless;
        restingPlace = pointer.Position;
        if (!isMeant || !isUnasked || IsAlone || InputManager.IsPhone || isAside == true || pointer.Button != MouseButton.Left || box.WorldRect.Contains(pointer.Position))
            return;
        GoOnAlone(isLeft: false); // he may come back, and is shown the rest
        pointer.LetThrough();
    }

    public void Initialized()
    {
        btnSkip.onClick.Set(() =>
        {
            if (Time.Now >= readableFrom)
                SkipText();
        });
    }

    public override void OnAwake()
    {
        base.OnAwake();
        Instance = this;
        (fullWidth, restingPlace) = (box.Width, Mouse.Position);
        StandAside();
    }

    public void PlayTypeText()
    {
        typeTextCoroutine?.Stop();
        textMessage.Text = lines[index] = speaker.Show(lines[index]);
        textMessage.ShownLetters = 0;
        typeTextCoroutine = StartRoutine(Type());
    }

    public void SkipText()
    {
        if (!IsWritten)
        {
            typeTextCoroutine?.Stop();
            textMessage.ShownLetters = int.MaxValue;
            readableFrom = Time.Now + TimeToRead;
        }
        else if (index >= lines.Length - 1)
        {
            End();
        }
        else
        {
            index++;
            PlayTypeText();
        }
    }

    /// <summary>All is said, or done already.</summary>
    public void End()
    {
        btnSkip.onClick.RemoveAll();
        next.GameObject.SetActive(false);
        callbackOnFinishDialogue?.Invoke();
    }

    /// <summary>Whether it's named on words that wait for it. A talk below them leaves it to them.</summary>
    public static bool IsAwaited(Key key) => Instance is { IsAlone: false } && GoesOn(key);

    /// <summary>
    /// The keys that one talks and jumps with go on. So does Enter, unless something else has the focus or a friend may wait for an answer:
    /// what is written to him would be taken for hotkeys.
    /// </summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        StandAside();
        if (IsReadBeforeTalk)
        {
            End();
            return;
        }
        if (box.GameObject.ActiveSelf == IsWaiting)
            box.GameObject.SetActive(!IsWaiting);
        if (isNew)
            Settle();
        if (IsAlone)
            return;
        if (Focus.Current is null && (Gamepads.AreUsed || LanRpgNetworkManager.IsForOne))
            btnSkip.TakeFocus();
        if (!Focus.IsTyping && (WasPressed(Key.Space) || InputManager.IsKeyFromSettingActivated("Activate", wasPressed)))
            btnSkip.Press();
    }

    bool IKeyTaker.IsQuestion => false;

    /// <summary>The keys that go on are read with everything else, and the others are for the game.</summary>
    bool IKeyTaker.Wants(Key key) => false;

    public override void TakeKeys()
    {
        for (var key = Key.None + 1; Keyboard.IsTouched && key <= Key.F12; key++)
        {
            if (!Keyboard.WentDown(key) || IsForWords(key))
                continue;
            GoOnAlone();
            return;
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        KeyTakers.Remove(this);
    }

    private static bool IsForWords(Key key) =>
        key is Key.Enter or Key.NumpadEnter or Key.Escape or Key.Tab or (>= Key.LeftShift and <= Key.RightMeta) || GoesOn(key);

    private static bool GoesOn(Key key) => key is Key.Space || InputSettingManager.Singleton?.inputActionAsset?.Find("Activate")?.IsDoneBy(key) == true;

    private void Settle()
    {
        var isBusy = IsBusy;
        if (!isBusy && Time.Now < readableFrom)
            return;
        isNew = false;
        GetOrAdd<WidgetGroup>().TakesPointer = true;
        // Away from his teacher the player is on his own business.
        if (isBusy || !TutorialManager.Instance.IsAtTeacher)
            GoOnAlone(isBusy);
        else
            Hold(true);
    }

    // What is said is over then, and the press must not begin another talk.
    private static bool WasPressed(Key key)
    {
        if (!Keyboard.WentDown(key))
            return false;
        Keyboard.Take(key);
        return true;
    }

    // A panel may open later than this.
    private void StandAside()
    {
        var isBesidePanel = CharacterPopup.Instance is not null || CraftPopup.Instance is not null;
        if (isAside == isBesidePanel)
            return;
        isAside = isBesidePanel;
        (box.Anchor, box.Width, box.AnchoredPosition) = isBesidePanel
            ? (Anchor.BottomLeft, AsideWidth, new Vector2(AsideMargin, AsideHeight))
            : (Anchor.Top, fullWidth, high);
    }

    private void Hold(bool isHeld)
    {
        IsAlone = !isHeld;
        btnSkip.GameObject.SetActive(isHeld);
        Get<UIBlockController>()?.IsEnabled = isHeld;
        if (!isUnasked)
            return;
        TutorialManager.Instance.Panel?.SetActiveBlockInteract(isHeld, nameof(DialogueSystemPopup));
        if (isHeld)
            KeyTakers.Add(this);
        else
            KeyTakers.Remove(this);
    }

    private IEnumerator<Wait> ReadAlong()
    {
        for (var isLast = false; !isLast;)
        {
            while (!IsWritten)
                yield return Wait.Frame;
            var time = TimeToLook + lines[index].Length * TimeForLetter;
            for (var rest = time; rest > 0;)
            {
                left.AnchorMax = new((float)(rest / time), left.AnchorMax.Y);
                yield return Wait.Frame;
                if (!IsWaiting)
                    rest -= Time.Delta;
            }
            isLast = index >= lines.Length - 1;
            SkipText();
        }
    }

    // Several letters may be due in one frame.
    private IEnumerator<Wait> Type()
    {
        var due = Time.Now;
        for (var typed = 1; typed <= textMessage.LetterCount; typed++)
        {
            textMessage.ShownLetters = typed;
            due += textSpeed;
            while (due > Time.Now)
                yield return Wait.Frame;
        }
        readableFrom = Math.Max(readableFrom, Time.Now + TimeToRead);
        if (isAuto)
            SkipText();
    }
}
