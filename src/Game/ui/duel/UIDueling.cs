using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>A duel: the opponent, the count-down, the time that is left, and who has won. The server decides all of it.</summary>
public partial class UIDueling : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UITimer? uiTimerCountDown;
    public UITimer? uiTimerDuelingTime;
    public UICharacter? uiAnotherCharacter;
    public UICharacterEntity? uiAnotherLife;

    /// <summary>Seconds for which the result stays.</summary>
    public float delayBeforeHideAfterEnd = 3;

    public CountDownEvent onCountDown = new();
    public AuthoredEvent onStart = new();
    public AuthoredEvent onWin = new();
    public AuthoredEvent onLose = new();

    /// <summary>The time is over, or something else has ended it.</summary>
    public AuthoredEvent onDraw = new();

    /// <summary>A beast has joined in, and nobody has won.</summary>
    public AuthoredEvent onInterrupted = new();

    /// <summary>The loser stands where nobody is hurt, and lost by that.</summary>
    public AuthoredEvent onLeft = new();

    /// <summary>The player lies there, and gets up by himself.</summary>
    public AuthoredEvent onFallen = new();
    public DuelingPopup? duelingPopup;

    /// <summary>Seen while the player stands where nobody is hurt, and the seconds count until he has lost by that.</summary>
    public GameObject? astray;

    /// <summary>On each result.</summary>
    public Label[] withWhom = [];

    /// <summary>Tells which beast it was.</summary>
    public Label? interrupter;

    private int _dirtyCountDown = -1;
    private int _secondsToReturn;

    public class CountDownEvent : AuthoredEvent<int>;

    /// <summary>Seconds until the fight.</summary>
    public float CountDown { get; set; }

    /// <summary>Seconds of the fight that are left.</summary>
    public float DuelingTime { get; set; }

    public void EndDueling(BasePlayerCharacterEntity? loser) => End(loser).Forget();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        uiTimerCountDown?.GameObject.SetActive(false);
        uiTimerDuelingTime?.GameObject.SetActive(false);
        _dirtyCountDown = -1;
        if (GameInstance.PlayingCharacterEntity is { } player)
            player.Dueling.onEndDueling += EndDueling;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (GameInstance.PlayingCharacterEntity is { } player)
            player.Dueling.onEndDueling -= EndDueling;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (CountDown > 0)
        {
            CountDown = Math.Max(0, CountDown - Time.UnscaledDelta);
            Show(uiTimerCountDown, CountDown);
            var seconds = (int)MathF.Ceiling(CountDown);
            if (seconds != _dirtyCountDown)
            {
                _dirtyCountDown = seconds;
                onCountDown.Invoke(seconds);
            }
            if (CountDown <= 0)
                onStart.Invoke();
        }
        else if (DuelingTime > 0)
        {
            DuelingTime = Math.Max(0, DuelingTime - Time.UnscaledDelta);
            Show(uiTimerDuelingTime, DuelingTime);
        }
        Warn();
    }

    private void Warn()
    {
        var left = DuelingTime > 0 && GameInstance.PlayingCharacterEntity is { } player ? player.Dueling.SecondsToReturn : double.PositiveInfinity;
        var seconds = double.IsFinite(left) ? Math.Max(1, (int)Math.Ceiling(left)) : 0;
        if (seconds == _secondsToReturn)
            return;
        _secondsToReturn = seconds;
        astray?.SetActive(seconds > 0);
        onCountDown.Invoke(seconds);
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
        uiAnotherLife?.Data = Data;
        foreach (var line in withWhom)
            line.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_DUEL_WITH"), Data?.Title ?? "");
    }

    // The words over the picture are gone soon: later he finds them in the whole chat.
    private void Record(string result) => ClientGenericActions.Record(
        $"{TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_DUEL_WITH"), Markup.Neutralize(Data?.Title ?? ""))}: {result}", isOnPlate: true);

    private static bool IsGettingUp => GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.Dueling.IsGettingUp;

    private static void Show(UITimer? timer, float seconds)
    {
        timer?.UpdateTime(seconds);
        timer?.GameObject.SetActive(true);
    }

    private async Task End(BasePlayerCharacterEntity? loser)
    {
        (CountDown, DuelingTime) = (-1, -1);
        onCountDown.Invoke(0);
        uiTimerCountDown?.GameObject.SetActive(false);
        uiTimerDuelingTime?.GameObject.SetActive(false);
        uiAnotherLife?.GameObject.SetActive(false);
        if (loser.Exists() || GameInstance.PlayingCharacterEntity is { Dueling.HasWon: true })
        {
            var hasLost = loser.Exists() && loser == GameInstance.PlayingCharacterEntity;
            (hasLost ? onLose : onWin).Invoke();
            Record(LocalizeManager.Instance.GetText(hasLost ? "TEXT_DUEL_LOST" : "TEXT_DUEL_WON"));
        }
        else if (GameInstance.PlayingCharacterEntity is { Dueling.Interrupter: not 0 and var kind } && GameInstance.MonsterCharacters.TryGetValue(kind, out var beast))
        {
            var reason = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_DUEL_INTERRUPTED"), beast.Title);
            interrupter?.Text = reason;
            onInterrupted.Invoke();
            Record(reason);
        }
        else if (GameInstance.PlayingCharacterEntity is { Dueling.IsDraw: true })
        {
            onDraw.Invoke();
            Record(LocalizeManager.Instance.GetText("TEXT_DUEL_DRAW"));
        }
        if (loser.Exists() && loser is { IsInSafeArea: true })
            onLeft.Invoke();
        if (IsGettingUp)
            onFallen.Invoke();
        var end = Time.Now + delayBeforeHideAfterEnd;
        await Wait.Until(() => Time.Now >= end && !IsGettingUp);
        if (!this.Exists())
            return;
        Hide();
        duelingPopup?.Close();
    }
}
