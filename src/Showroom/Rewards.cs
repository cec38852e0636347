/*
 * Lays out four tabs of reward places on one panel and hands them to the example's controller.
 * AddTab makes a toggle and a page for each, and AddPlace fills the page with numbered buttons.
 * The object with the controller stays off until all tabs are assigned and Weekly is chosen.
 * Whichever toggle goes on sets the panel's height to fit its page.
 */
using QuillonUtils.Example;

namespace Showroom;

/// <summary>Four tabs of rewards, of which some can be claimed.</summary>
internal static class Rewards
{
    /// <summary>
    /// AddTab counts its rows by this and AddPlace sets out its buttons by it, so the two agree.
    /// </summary>
    private const int Columns = 7;

    private static readonly string[] things = ["Bread", "HealthPotion", "IronBar", "Amber", "ManaPotion", "RockCrystal", "Chest"];

    public static void Show()
    {
        Room.Open(new Vector3(0, 2, -8), Vector3.UnitY);
        var canvas = Canvas.Make("Screen").GameObject;
        // The height of 0 is only a start; turning Weekly on below sets the real one.
        var panel = Room.Widget("Panel", canvas, new Vector2(170, 84), new Vector2(940, 0));
        var example = new GameObject("Rewards", canvas);
        example.SetActive(false);
        var controller = example.Add<ExampleLoginRewardMono>().controller;
        (controller.weeklyToggle, controller.weeklyPanel) = AddTab(panel, 0, "Weekly", 7);
        (controller.monthlyToggle, controller.monthlyPanel) = AddTab(panel, 1, "Monthly", 28);
        (controller.collectiveToggle, controller.collectivePanel) = AddTab(panel, 2, "Points", 5, hasProgress: true);
        (controller.progressToggle, controller.progressPanel) = AddTab(panel, 3, "Progress", 3, hasProgress: true);
        // This comes after AddTab has added its listener, which sizes the panel for the first
        // time.
        controller.weeklyToggle.IsOn = true;
        example.SetActive(true);
    }

    private static (Toggle, ExampleRewardPanel) AddTab(GameObject panel, int index, string name, int places, bool hasProgress = false)
    {
        var toggle = Room.Widget("Tab", panel, new Vector2(24 + index * 128, 16), null, name).Get<Toggle>()!;
        // The toggle starts off without telling anyone, so that turning it on later counts as a
        // change.
        toggle.SetSilently(false);
        // The first tab adds the group and the others find it, so all four share one.
        toggle.Group = panel.GetOrAdd<ToggleGroup>();
        // Adding Columns - 1 before dividing rounds the rows up: 28 places make 4 rows and a
        // height of 544, while 5 make 1 row and 208.
        var height = 96 + (places + Columns - 1) / Columns * 112;
        toggle.onValueChanged.Add(isOn =>
        {
            // Only the toggle that goes on sets the size, so the one going off can't undo it.
            if (isOn)
                ((RectTransform)panel.Transform).Size = new Vector2(940, height);
        });

        var page = new GameObject(name, panel);
        page.SetActive(false);
        ((RectTransform)page.Transform).Anchor = Anchor.Fill;
        var view = page.Add<ExampleRewardPanel>();
        if (hasProgress)
        {
            // The faint bar is the track. The second has the same place and size, is added after
            // it, and is the one the view gets to show progress.
            AddBar(page, new Colour(1, 1, 1, 0.12f));
            view.progressImage = AddBar(page, new Colour(0.9f, 0.7f, 0.3f));
        }
        view.rewardItemList = [.. Enumerable.Range(0, places).Select(i => AddPlace(page, i))];
        return (toggle, view);
    }

    private static Image AddBar(GameObject page, Colour colour)
    {
        var bar = RectTransform.Make("Bar", page).Add<Image>();
        bar.Rect.Anchor = Anchor.TopLeft;
        (bar.Rect.AnchoredPosition, bar.Rect.Size, bar.Colour) = (new Vector2(24, -64), new Vector2(892, 8), colour);
        return bar;
    }

    private static BaseUIRewardItem AddPlace(GameObject page, int index)
    {
        // The remainder gives the column and the quotient the row: index 8 is in column 1 of row
        // 1, at x = 153 and y = 200, and reads 9.
        var button = Room.Widget("Button", page, new Vector2(24 + index % Columns * 129, 88 + index / Columns * 112), new Vector2(118, 100), $"{index + 1}");
        var item = button.Add<BaseUIRewardItem>();
        // The page is off while it's being built, so the search must include inactive objects.
        item.title = button.GetInChildren<Label>(includeInactive: true)!;
        item.title.Alignment = Anchor.TopLeft;
        item.title.Rect.AnchoredPosition = new Vector2(0, -6);
        // The pictures start over after seven, so index 7 shows Bread again.
        item.image = AddPicture(button, "Picture", $"Icons/{things[index % things.Length]}", new Vector2(56, 56));
        var mark = AddPicture(button, "Mark", "Shapes/Tick", new Vector2(28, 28));
        mark.Rect.Anchor = Anchor.BottomRight;
        (mark.Rect.AnchoredPosition, mark.Colour) = (new Vector2(-6, 6), new Colour(0.5f, 0.9f, 0.4f));
        (item.button, item.claimedMarkObj) = (button.Get<Button>()!, mark.GameObject);
        return item;
    }

    /// <summary>
    /// The picture leaves the pointer alone, so that a click on it reaches the button beneath.
    /// </summary>
    private static Image AddPicture(GameObject parent, string name, string sprite, Vector2 size)
    {
        var image = RectTransform.Make(name, parent).Add<Image>();
        (image.Sprite, image.Rect.Size, image.TakesPointer) = (Assets.Load<Sprite>(sprite), size, false);
        return image;
    }
}
