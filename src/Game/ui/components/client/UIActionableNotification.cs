/*
 * Shows or hides an indicator object according to whether the playing character has points left to
 * spend. Refresh runs once on enabling and then from OnFrame whenever the countdown runs out, so
 * changes to the points are found by polling, not by events. NotificationButton stands apart from
 * this: it hides the given button on its first call only.
 */
namespace Torvane;

/// <summary>A dot while there are points to spend.</summary>
public partial class UIActionableNotification : Component
{
    private const string KiCurrency = "KiCurrency";

    public GameObject? indicator;
    public bool statPoint;
    public bool skillPoint;
    public bool kiPoint;
    public float updateUIRepeatRate = 1;

    private float _updateCountDown;
    private bool firstOpen = true;

    /// <summary>Takes a hint away when it's followed for the first time.</summary>
    public void NotificationButton(GameObject? button)
    {
        if (!firstOpen)
            return;
        firstOpen = false;
        Log.Info($"firstOpen = {firstOpen}");
        button?.SetActive(false);
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>
    /// Zero makes the first frame after enabling refresh once more and start a full interval.
    /// </summary>
    protected override void OnDisabled() => _updateCountDown = 0;

    protected override void OnFrame()
    {
        _updateCountDown -= Time.Delta;
        if (_updateCountDown > 0)
            return;
        _updateCountDown = updateUIRepeatRate;
        Refresh();
    }

    private void Refresh()
    {
        // Without a playing character the indicator keeps its last state.
        if (indicator is null || GameInstance.PlayingCharacter is not { } player)
            return;
        var isShown = statPoint && player.StatPoint > 0 || skillPoint && player.SkillPoint > 0;
        for (var i = 0; kiPoint && i < player.Currencies.Count; i++)
        {
            if (player.Currencies[i].GetCurrency()?.Id == KiCurrency)
                isShown = player.Currencies[i].amount > 0;
        }
        indicator.SetActive(isShown);
    }
}
