/*
 * Shows one promotion page at a time and leads from its buttons into the cash shop. OnEnabled
 * drops the pages that need cash if cash isn't in use, then hooks up the dots and links; OnHide
 * takes the dots' listeners off again. In OnFrame a swipe goes before the timer, and both come to
 * Turn, which selects the page and then its dot. A clicked dot goes to OnSelected directly. These
 * ways share currentIndex and timer.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Pages that turn by themselves, by a swipe or by their dots. Their buttons lead into the shop.</summary>
public partial class UIPromotionPopup : BaseDialog
{
    public GameObject[] promotionContainers = [];
    public Toggle[] dots = [];
    public GameObject? dotRow;
    public GameObject? MainPanel;
    public Button? nextButton;
    public Button? prevButton;
    public Button? closeButton;
    public RectTransform? contentArea;
    public bool useTimer;
    public bool isLimitedSwipe;
    public float autoMoveTime = 5;
    public float swipeThreshold = 50;
    public ListCashShopToggle[] listCashShopToggle = [];

    private readonly PopupPlace<CashShopPopup> cashShopPopup = new();
    private Vector2 touchStartPos;
    private double timer;
    private int currentIndex;

    public void OnSelected(int index)
    {
        // The cast to uint turns a negative index into a huge one, so one comparison refuses both
        // ends. Choosing the current page is refused too and doesn't restart the timer.
        if (index == currentIndex || (uint)index >= (uint)promotionContainers.Length)
            return;
        promotionContainers[currentIndex].SetActive(false);
        promotionContainers[index].SetActive(true);
        timer = 0;
        currentIndex = index;
    }

    public void UpdateDots()
    {
        if (currentIndex < dots.Length)
            dots[currentIndex].SetSilently(true);
    }

    public void OnNext() => Turn(1);

    /// <summary>
    /// Goes forward by one less than the number of pages, which the modulo in Turn makes one step
    /// back: of 5 pages, from 0, (0 + 4) % 5 is 4. A step of -1 would give a negative index there.
    /// </summary>
    public void OnPrevious() => Turn(promotionContainers.Length - 1);

    public bool DetectSwipe()
    {
        if (Mouse.WentDown(MouseButton.Left))
        {
            touchStartPos = Mouse.Position;
            return false;
        }
        if (!Mouse.WentUp(MouseButton.Left))
            return false;
        var way = Mouse.Position.X - touchStartPos.X;
        var isAtEnd = way > 0 ? currentIndex == 0 : currentIndex == promotionContainers.Length - 1;
        // The way from press to release must exceed the threshold: at 50, a drag from x 300 to 350
        // does nothing and one to 351 goes back a page. It must have begun inside the content
        // area, and a limited swipe doesn't wrap around at either end.
        if (Math.Abs(way) <= swipeThreshold || !IsTouchInContentArea(touchStartPos) || isLimitedSwipe && isAtEnd)
            return false;
        if (way > 0)
            OnPrevious();
        else
            OnNext();
        return true;
    }

    public void AutoMoveContent()
    {
        if (!useTimer)
            return;
        // Unscaled time keeps the pages turning while game time is slowed or stopped.
        timer += Time.UnscaledDelta;
        if (timer >= autoMoveTime)
            OnNext();
    }

    public bool IsTouchInContentArea(Vector2 position) => contentArea?.Contains(position) == true;

    public async Task OpenCashShopPopup(string popupName)
    {
        if (await cashShopPopup.Open() is not { } shop)
            return;
        // The position in this list is used as the position of the shop's toggle, so the two
        // orders must agree. "-Gacha" gives 5; an unknown name gives -1, which Math.Max turns into
        // the first toggle.
        var page = Array.IndexOf(["-Consumable", "-Item", "-Materials", "-Booster", "-BluePrints", "-Gacha", "-Coin"], popupName);
        if (Math.Max(0, page) < shop.CashShopToggle.Length)
            shop.CashShopToggle[Math.Max(0, page)].IsOn = true;
    }

    public override void OnHide()
    {
        base.OnHide();
        // OnEnabled adds a listener to each dot, so without this they would pile up from one
        // showing to the next.
        foreach (var dot in dots)
            dot.onValueChanged.RemoveAll();
        nextButton?.onClick.RemoveAll();
        prevButton?.onClick.RemoveAll();
        closeButton?.onClick.RemoveAll();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!CashShopPopup.IsCashOfUse)
            LeaveOutWhatNeedsCash();
        for (var i = 0; i < dots.Length; i++)
        {
            // The closures would share i, which equals dots.Length by the time one of them runs,
            // so each gets a copy.
            var index = i;
            dots[i].onValueChanged.Add(isOn =>
            {
                if (isOn)
                    OnSelected(index);
            });
        }
        foreach (var link in listCashShopToggle)
        {
            foreach (var button in link.buttons)
            {
                button?.onClick.Set(() =>
                {
                    Log.Info("add event");
                    OpenCashShopPopup(link.linkName).Forget();
                    Close();
                });
            }
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (MainPanel is { ActiveInHierarchy: true } && !DetectSwipe())
            AutoMoveContent();
    }

    // The shop doesn't show these pages, either.
    private void LeaveOutWhatNeedsCash()
    {
        // A page is dropped if it holds a button of a "-Gacha" or "-Coin" link. The shorter array
        // replaces the field, so positions from here on count the remaining pages.
        promotionContainers = Array.FindAll(promotionContainers, page => !Array.Exists(
            listCashShopToggle,
            link => link.linkName is "-Gacha" or "-Coin" && Array.Exists(link.buttons, button => button?.Transform.IsWithin(page.Transform) == true)));
        var areSeveral = promotionContainers.Length > 1;
        // The first dots serve the pages that remain: 3 pages keep dots 0 to 2, while a single
        // page shows neither dots nor arrows.
        for (var i = 0; i < dots.Length; i++)
            dots[i].GameObject.SetActive(i < promotionContainers.Length && areSeveral);
        dotRow?.SetActive(areSeveral);
        nextButton?.GameObject.SetActive(areSeveral);
        prevButton?.GameObject.SetActive(areSeveral);
    }

    private void Turn(int steps)
    {
        if (promotionContainers.Length == 0)
            return;
        OnSelected((currentIndex + steps) % promotionContainers.Length);
        // Comes after OnSelected, since UpdateDots reads the currentIndex that it sets.
        UpdateDots();
    }
}
