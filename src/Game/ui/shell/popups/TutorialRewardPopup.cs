/*
 * Shows a quest's rewards, lets them stand for a while and fades them out. SetData fills the
 * popup, waits and starts the fade, and Finish hides it and reports to the callback. All of this
 * is timed by seconds, a clock that OnFrame moves on only while the headline is read, so an
 * interruption halts both the waiting and the fading. If the interruption lasts too long, isOld
 * cuts both short.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What a quest of a tutorial gave. It fades away by itself and is kept for the next one. When a fight begins, somebody speaks or a panel opens over it
/// it steps aside, and can be read to its end afterwards, unless it's no news any more.
/// </summary>
public partial class TutorialRewardPopup : BaseDialog
{
    public Image bg = null!;
    public Label headerText = null!;
    /// <summary>
    /// With these defaults a reward stands for 2 seconds and fades for 5. Its opacity passes one
    /// half after about 4.5 seconds of reading, which is when IsRead turns false.
    /// </summary>
    public int durationMilisecBeforeFade = 2000;
    public float durationFade = 5;
    public List<Image> listImageFade = [];
    public List<Label> listTextFade = [];
    public Label textRewardEXP = null!;
    public Label textRewardGold = null!;
    public Transform containCurrency = null!;
    public ItemIcon itemIcon = null!;
    public Transform containItem = null!;
    public QuestTriumph? triumph;

    private const float Glimpse = 1;
    private const float StaysNews = 10; // for whoever has had a glimpse of it and something else to do since

    /// <summary>
    /// Not cleared when the popup is destroyed, so IsSeen has to check that it exists. IsRead asks
    /// IsSeen first for the same reason.
    /// </summary>
    private static TutorialRewardPopup? newest;

    private readonly List<ItemIcon> listitemPooling = [];
    private readonly List<Label> listRewardPooling = [];
    private Headline headline = null!;
    /// <summary>
    /// Reading time, which stands still while the popup is covered. begunAt is measured on it too,
    /// but seenAt is game time, so that the length of an interruption can be told.
    /// </summary>
    private double seconds;
    private double begunAt;
    private double seenAt;
    private bool isOld;
    [RunTime] private Action? callbackOnFinished;

    /// <summary>Whether one is still being read. It fades slowly.</summary>
    public static bool IsRead => IsSeen && newest!.bg.Opacity > 0.5f;

    /// <summary>Even if it has almost faded.</summary>
    public static bool IsSeen => newest.Exists() && newest.GameObject.ActiveInHierarchy;

    public override void OnAwake()
    {
        base.OnAwake();
        newest = this;
        headline = GetOrAdd<Headline>();
    }

    public async Task SetData(Quest quest)
    {
        (begunAt, isOld) = (seconds, false);
        // With a duration of 0 the loop in FadeTo is skipped, so the popup is opaque and filled
        // before the next line runs.
        Fade(1, 0, () => Fill(quest));
        var end = seconds + durationMilisecBeforeFade / 1000.0;
        // The popup can be destroyed during the wait, hence the check here and again after it.
        await Wait.Until(() => !this.Exists() || isOld || seconds >= end);
        if (this.Exists())
            Fade(0, durationFade, Finish);
    }

    public void SetCallbackOnFinished(Action? callback) => callbackOnFinished = callback;

    public void Fade(float value, float duration, Action? callback) => FadeTo(value, duration, callback).Forget(callback);

    /// <summary>The texts know what the ids are called.</summary>
    public void SpawnRewardCurrency(CurrencyAmount[] currency)
    {
        // The pool only grows. After three currencies and then one, the other two labels stay in
        // it and are switched off below.
        while (listRewardPooling.Count < currency.Length)
            listRewardPooling.Add(textRewardEXP.Copy(containCurrency.GameObject, active: false));
        for (var i = 0; i < listRewardPooling.Count; i++)
        {
            listRewardPooling[i].GameObject.SetActive(i < currency.Length);
            if (i >= currency.Length)
                continue;
            listRewardPooling[i].Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_POINTS_EARNED"), NameOf(currency[i].currency?.Id ?? ""), currency[i].amount);
            listRewardPooling[i].GameObject.GetInChildren<Image>()?.Sprite = currency[i].currency?.Icon;
        }
    }

    public void SapwnRewardItem(ItemAmount[] itemArray)
    {
        while (listitemPooling.Count < itemArray.Length)
            listitemPooling.Add(itemIcon.Copy(containItem.GameObject, active: false));
        for (var i = 0; i < listitemPooling.Count; i++)
        {
            listitemPooling[i].GameObject.SetActive(i < itemArray.Length);
            if (i >= itemArray.Length || itemArray[i].item is not { } item)
                continue;
            listitemPooling[i].SetData(itemArray[i]);
            listitemPooling[i].InitButton();
            // The item is a variable of this turn of the loop, so each icon opens its own details.
            listitemPooling[i].SetCallbackOnClick(() => OpenPopupItemDetail(item).Forget());
        }
    }

    public Task OpenPopupItemDetail(BaseItem baseItem) => ItemDetailPopup.Open(baseItem);

    protected override void OnFrame()
    {
        base.OnFrame();
        // Read for 1.5 seconds and then covered for 11, a reward is old. Read for only 0.4
        // seconds, it waits however long the interruption lasts. Once set, isOld holds until the
        // next SetData.
        if (headline.IsRead)
            (seconds, seenAt) = (seconds + Time.Delta, Time.Now);
        else
            isOld |= seconds > begunAt + Glimpse && Time.Now > seenAt + StaysNews;
    }

    // Whoever waits for it must hear of its end, however that came.
    protected override void OnDestroyed() => Report();

    private void Fill(Quest quest)
    {
        Show(true);
        headerText.Text = $"{LocalizeManager.Instance.GetText("TEXT_COMPLETE_QUEST")} {quest.Title}";
        textRewardEXP.Text = TextFormat.Format(LanguageManager.Translate("EXP {0}"), quest.rewardExp);
        textRewardGold.Text = TextFormat.Format(LanguageManager.Translate("Gold {0}"), quest.rewardGold);
        textRewardEXP.GameObject.SetActive(quest.rewardExp > 0);
        textRewardGold.GameObject.SetActive(quest.rewardGold > 0);
        SpawnRewardCurrency(quest.rewardCurrencies);
        SapwnRewardItem(quest.rewardItems);
        // Hides the whole container, so that no empty frame is left when there are no items.
        containItem.GameObject.SetActive(quest.rewardItems.Length > 0);
        triumph?.Begin(quest.rewardExp);
    }

    private static string NameOf(string id) => LocalizeManager.Instance.TryGetText(id, out var name) ? name : id;

    private void Finish()
    {
        Hide();
        Report();
    }

    private void Report()
    {
        // Cleared before the call, so that hiding and a later destruction report only once, and a
        // callback set during the call isn't lost.
        var finished = callbackOnFinished;
        callbackOnFinished = null;
        finished?.Invoke();
    }

    private async Task FadeTo(float value, float duration, Action? callback)
    {
        var (from, start) = (bg.Opacity, seconds);
        // From 1 to 0 in 5 seconds, one second of reading gives a share of 0.2 and an opacity of
        // 0.8. An old reward leaves the loop at once and jumps to the end.
        for (var share = duration > 0 ? 0f : 1; share < 1 && !isOld; share = (float)(seconds - start) / duration)
        {
            SetOpacity(from + (value - from) * share);
            await Wait.Frame;
            // Ends without the callback, as there is nothing left to hide; OnDestroyed does the
            // reporting then.
            if (!this.Exists())
                return;
        }
        // The loop stops before it has set the last value, so it is set exactly here.
        SetOpacity(value);
        callback?.Invoke();
    }

    private void SetOpacity(float opacity)
    {
        bg.Opacity = opacity;
        foreach (var image in listImageFade)
            image.Opacity = opacity;
        foreach (var text in listTextFade)
            text.Opacity = opacity;
    }
}
