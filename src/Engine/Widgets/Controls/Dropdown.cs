/*
 * Shows the chosen option in a caption and a picture, and opens a list to choose another. A new
 * value goes through Set, which clamps it, refreshes the caption and, unless silent, tells the
 * listeners. Open builds a full-screen canvas with a copy of the authored list, FillRows makes a
 * row for each option, and Place sets the list below or above the control once the canvas is
 * active. The field opened holds that canvas until Close or OnDisabled destroys it.
 */
using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>One of several options; the list of them opens above everything else.</summary>
[NeedsTransform(typeof(RectTransform))]
public class Dropdown : Selectable, IPointerClick, ISubmit, ICancel
{
    // Above all screens and dialogs.
    private const int ListOrder = 10_000;

    /// <summary>Passes the number of the chosen option; only when it has really changed.</summary>
    public AuthoredEvent<int> onValueChanged = new();

    [Authored] private List<DropdownOption> options = [];
    [Authored] private int value;
    [Authored] private Label? caption;
    [Authored] private Image? picture;

    // A hidden child that is copied when the list opens, and the row in it that is copied for each option. Pictures go
    // to the row's child called Icon.
    [Authored] private RectTransform? list;
    [Authored] private Toggle? row;
    [Authored] private float greatestHeight = 240;

    private GameObject? opened;

    /// <summary>Call <see cref="ShowValue"/> after changing an option in place.</summary>
    public List<DropdownOption> Options
    {
        get => options;
        set
        {
            options = value ?? [];
            SetSilently(this.value);
            // Set stops early when the number stays the same, though another option may now stand
            // behind it.
            ShowValue();
        }
    }

    public int Value { get => value; set => Set(value, isSilent: false); }

    public bool IsOpen => opened.Exists();

    public void SetSilently(int newValue) => Set(newValue, isSilent: true);

    public void AddOptions(IEnumerable<string> texts)
    {
        foreach (var text in texts)
            options.Add(new DropdownOption(text));
        ShowValue();
    }

    public void ShowValue()
    {
        var chosen = value >= 0 && value < options.Count ? options[value] : null;
        if (caption is not null)
            caption.Text = chosen?.text ?? "";
        if (picture is null)
            return;
        picture.Sprite = chosen?.image;
        picture.GameObject.SetActive(chosen?.image is not null);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            OnSubmit();
    }

    public void OnSubmit()
    {
        // An open list closes even if the control can't be used by now.
        if (IsOpen)
            Close();
        else if (CanBeUsed)
            Open();
    }

    public bool OnCancel()
    {
        // Read before Close, which clears it.
        var wasOpen = IsOpen;
        Close();
        return wasOpen;
    }

    public void Close()
    {
        if (!opened.Exists())
            return;
        opened.Destroy();
        opened = null;
        if (Focus.IsVisible)
            TakeFocus();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    protected override void OnDisabled()
    {
        // Unlike Close, this leaves the focus alone: the control is being disabled.
        opened?.Destroy();
        opened = null;
        base.OnDisabled();
    }

    private void Set(int newValue, bool isSilent)
    {
        // With three options 7 becomes 2 and -1 becomes 0; without options the result is 0.
        newValue = Math.Clamp(newValue, 0, Math.Max(0, options.Count - 1));
        if (newValue == value)
            return;
        value = newValue;
        ShowValue();
        if (!isSilent)
            onValueChanged.Invoke(value);
    }

    private void Open()
    {
        if (list is null || row is null || options.Count == 0)
            return;
        // A click beside the list closes it and does nothing else.
        opened = RectTransform.Make($"{Name} options", Canvas.Of(Transform)?.GameObject);
        opened.SetActive(false);
        var screen = (RectTransform)opened.Transform;
        screen.Anchor = Anchor.Fill;
        var canvas = opened.Add<Canvas>();
        canvas.Order = ListOrder;
        var shade = opened.Add<Image>();
        shade.Colour = Colour.Clear;
        opened.Add<Button>().onClick.Add(Close);
        opened.Get<Button>()!.Navigation = NavigationMode.None;
        var shown = (RectTransform)list.GameObject.Copy(opened, active: true).Transform;
        FillRows(shown);
        opened.SetActive(true);
        Place(shown, screen);
    }

    private void FillRows(RectTransform shown)
    {
        // The row's place in the list is the same in the copy.
        var path = new Stack<int>();
        // The row must lie beneath the list. If it is child 0 of child 1, the loop pushes 0, then
        // 1, and the stack gives 1, then 0: the way down.
        for (Transform at = row!.Transform; at != list; at = at.Parent!)
            path.Push(at.SiblingIndex);
        Transform found = shown;
        foreach (var index in path)
            found = found.Children[index];
        var first = found.GameObject;
        for (var i = 0; i < options.Count; i++)
        {
            var item = i == 0 ? first : first.Copy(first.Transform.Parent!.GameObject);
            item.Name = options[i].text;
            item.SetActive(true);
            if (item.GetInChildren<Label>(true) is { } label)
                label.Text = options[i].text;
            if (options[i].image is { } image && item.Transform.Find("Icon") is { } icon)
            {
                icon.GameObject.SetActive(true);
                icon.GameObject.Get<Image>()!.Sprite = image;
            }
            var toggle = item.Get<Toggle>()!;
            toggle.SetSilently(i == value);
            // The handler runs after the loop, when the shared i has reached options.Count, so
            // each row needs its own copy.
            var index = i;
            toggle.onValueChanged.Add(_ =>
            {
                // Closed first, so listeners of onValueChanged find IsOpen false. The toggle's new
                // state is ignored: picking the current option again only closes the list.
                Close();
                Value = index;
            });
        }
    }

    private void Place(RectTransform shown, RectTransform screen)
    {
        // The heights read below must count the rows just made.
        LayoutQueue.Run();
        var own = (RectTransform)Transform;
        var corner = screen.ToLocal(own.ToWorld(new Vector3(own.Rect.X, own.Rect.Y, 0)));
        var content = shown.GameObject.GetInChildren<ScrollView>()?.Content;
        // The content's height plus what the list has around its viewport: content 100, list 150
        // and viewport 140 give 110; content 300 gives 310, cut to 240 by default.
        var height = Math.Min(greatestHeight, content is null ? shown.Height : content.Height + shown.Height - ((RectTransform)content.Parent!).Height);
        // A lower edge 100 above the screen's, with a height of 240, leaves too little room, so
        // the list goes on top; 300 leaves 60.
        var isBelow = corner.Y - height > screen.Rect.Y;
        shown.Anchor = Anchor.BottomLeft;
        shown.Size = new Vector2(own.Width, height);
        var x = corner.X - screen.Rect.X;
        var y = corner.Y - screen.Rect.Y + (isBelow ? -height : own.Height);
        shown.AnchoredPosition = new Vector2(x, y);
        if (Focus.IsVisible)
            shown.GameObject.GetAllInChildren<Toggle>().ElementAtOrDefault(value)?.TakeFocus();
    }
}
