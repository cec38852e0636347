using Engine.Widgets;

namespace Brevant;

/// <summary>Somebody speaks, line by line and letter by letter. A tap shows the whole line, the next one goes on.</summary>
public partial class DialogueSystemPopup : BaseDialog
{
    private const float textSpeed = 0.025f;
    private const float AsideWidth = 588;
    private const float AsideMargin = 16;
    private const float BelowTop = 72;

    public Label textMessage = null!;
    public Button btnSkip = null!;
    public Image next = null!;

    /// <summary>Stands aside where a panel is open at the right, and above a talk.</summary>
    [Authored] private RectTransform box = null!;

    [Authored] private LessonSpeaker speaker = null!;

    [RunTime] public Action? callbackOnFinishDialogue;

    private Routine? typeTextCoroutine;
    private bool isAuto;
    private string[] lines = [];
    private int index;

    public static DialogueSystemPopup? Instance { get => field.Exists() ? field : null; private set; }

    public void PlayDialogue(string[] linesMessage, bool isAutoPlay)
    {
        (lines, index, isAuto) = (linesMessage, 0, isAutoPlay);
        next.GameObject.SetActive(true);
        Initialized();
        PlayTypeText();
    }

    public void SetCallbackOnFinishDialogue(Action? callback) => callbackOnFinishDialogue = callback;

    public void Initialized()
    {
        btnSkip.onClick.Set(SkipText);
    }

    public override void OnAwake()
    {
        base.OnAwake();
        Instance = this;
        if (CharacterPopup.Instance is not null || CraftPopup.Instance is not null)
            (box.Anchor, box.Width, box.AnchoredPosition) = (Anchor.BottomLeft, AsideWidth, new(AsideMargin, box.AnchoredPosition.Y));
        else if (NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true })
            (box.Anchor, box.AnchoredPosition) = (Anchor.Top, new(0, -BelowTop));
    }

    public void PlayTypeText()
    {
        typeTextCoroutine?.Stop();
        textMessage.Text = "";
        speaker.Show(lines[index]);
        typeTextCoroutine = StartRoutine(Type(lines[index]));
    }

    public void SkipText()
    {
        if (textMessage.Text.Length < lines[index].Length)
        {
            typeTextCoroutine?.Stop();
            textMessage.Text = lines[index];
        }
        else if (index >= lines.Length - 1)
        {
            btnSkip.onClick.RemoveAll();
            next.GameObject.SetActive(false);
            callbackOnFinishDialogue?.Invoke();
        }
        else
        {
            index++;
            PlayTypeText();
        }
    }

    /// <summary>Enter goes on, too, unless something else has the focus.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Focus.Current is null)
            btnSkip.TakeFocus();
    }

    // Several letters may be due in one frame. Tags cost no time and are never seen half.
    private IEnumerator<Wait> Type(string line)
    {
        var due = Time.Now;
        for (var typed = 0; typed < line.Length;)
        {
            if (line[typed] == '<' && line.IndexOf('>', typed) is > 0 and var end)
            {
                typed = end + 1;
            }
            else
            {
                typed++;
                due += textSpeed;
            }
            if (due <= Time.Now && typed < line.Length)
                continue;
            textMessage.Text = line[..typed];
            while (due > Time.Now)
                yield return Wait.Frame;
        }
        if (isAuto)
            SkipText();
    }
}
