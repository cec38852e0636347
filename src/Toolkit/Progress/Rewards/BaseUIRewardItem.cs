/*
 * Fills one reward slot with a picture, a title and a click handler, and shows whether its reward
 * can be taken. The two Init overloads set content and click only, while SetClaimed alone moves
 * the status, the mark and the button together.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Toolkit;

/// <summary>One place in a row of rewards.</summary>
public class BaseUIRewardItem : Component
{
    public Image? image;
    public Label? title;
    public Button button = null!;
    public GameObject? claimedMarkObj;

    public enum eClaimStatus
    {
        CanBeClaimed = 0,
        Claimed = 1,
        Unclaimed = 2,
    }

    /// <summary>
    /// Starts as CanBeClaimed, the zero value, until SetClaimed is called; Init leaves it alone.
    /// </summary>
    public eClaimStatus ClaimedStatus { get; private set; }

    /// <summary>Whoever heard of its clicks before doesn't any more.</summary>
    public void Init(CALLBACK? OnClick)
    {
        button.onClick.RemoveAll();
        button.onClick.Add(() => OnClick?.Invoke());
    }

    public virtual void Init(CALLBACK? OnClick, Sprite? image, string title)
    {
        this.image?.Sprite = image;
        this.title?.Text = title;
        Init(OnClick);
    }

    public virtual void SetClaimed(eClaimStatus status)
    {
        ClaimedStatus = status;
        claimedMarkObj?.SetActive(status == eClaimStatus.Claimed);
        // Any status other than the first two falls to the last text.
        button.Allow(status switch
        {
            eClaimStatus.CanBeClaimed => "",
            eClaimStatus.Claimed => "Taken already",
            _ => "Its day is still to come.",
        }, Reason.Hint);
    }
}
