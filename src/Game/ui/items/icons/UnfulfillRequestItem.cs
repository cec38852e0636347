/*
 * Shows progress toward a goal as text, bar and button state; the two-argument SetProgress stores
 * the goal that the other one relies on.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How far a request has been met. It can be pressed when it is.</summary>
public partial class UnfulfillRequestItem : ItemDataIcon
{
    private const string progressFormat = "{0}/{1}";

    public Image? progressImage;
    public TextWrapper? progressText;

    private int max;

    public void SetProgress(int amount, int max)
    {
        this.max = max;
        SetProgress(amount);
    }

    public void SetProgress(int amount)
    {
        // Capped for display: 7 of 5 reads "5/5" with a full bar. A goal of 0 fills it too.
        var shown = Math.Min(amount, max);
        progressText?.text = TextFormat.Format(progressFormat, shown, max);
        progressImage?.Fill = max > 0 ? (float)shown / max : 1;
        clickButton?.Allow(amount >= max ? "" : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_GUILD_HELPS"), shown, max), Reason.Hint);
    }
}
