/*
 * Tests the basic UI classes on a bare canvas, without entering a game: showing and hiding, tabs,
 * lists, selection, the input dialog and dragging. Small subclasses at the end stand in for real
 * screens, and Make and Hidden build the objects they sit on. Hooks and events write words into
 * one shared list, so a test can compare the order and the number of calls as a single string.
 */
using Engine.Widgets;

namespace Screens;

/// <summary>What every screen leans on.</summary>
public class FrameworkTests : GameTest
{
    /// <summary>
    /// Static, because the nested Panel writes to it without knowing the test. xUnit makes a new
    /// instance for each test, so the constructor empties it every time.
    /// </summary>
    private static readonly List<string> said = [];

    private readonly GameObject screen = Canvas.Make("screen").GameObject;

    public FrameworkTests() => said.Clear();

    [Fact]
    public void Showing_runs_its_hooks_in_order_and_only_on_a_change()
    {
        var panel = Hidden<Panel>();
        Make("neighbour");
        panel.moveToLastSiblingOnShow = true;
        panel.onShow.Add(() => said.Add("event"));
        panel.onShowWithObject.Add(ui => said.Add($"with {ui.Name}"));
        panel.Show();
        // The second call must add no words, since the panel is already visible.
        panel.Show();
        Assert.Equal("created enabled event with panel shown", string.Join(' ', said));
        // The panel was made before its neighbour and so had index 0; showing it moved it behind,
        // to 1.
        Assert.Equal(1, panel.Transform.SiblingIndex);
        said.Clear();
        panel.SetVisible(false);
        // It is hidden already, so the word appears once for both calls.
        panel.Hide();
        Assert.Equal("hidden", string.Join(' ', said));
    }

    [Fact]
    public void Who_shows_a_new_element_first_keeps_it_shown()
    {
        var shown = Hidden<Panel>();
        shown.hideOnAwake = true;
        // Show on a panel that was never active also creates it, and hideOnAwake must not undo
        // that. Activating the object directly, as below, leaves hideOnAwake in force.
        shown.Show();
        Assert.True(shown.IsVisible());
        var left = Hidden<Panel>();
        left.hideOnAwake = true;
        left.GameObject.SetActive(true);
        Assert.False(left.IsVisible());
    }

    [Fact]
    public void Pages_that_are_laid_out_visible_begin_with_the_first()
    {
        UIBase[] pages = [Make("one").Add<UIBase>(), Make("two").Add<UIBase>()];
        var manager = Hidden<UITabManager>();
        manager.tabs = [.. pages.Select(page => new UITabManager.TabData { uiContent = page })];
        // The tabs have to be set before this, because activation is what makes the manager choose
        // the first page and hide the other.
        manager.GameObject.SetActive(true);
        Assert.Equal([true, false], pages.Select(page => page.IsVisible()));
    }

    [Fact]
    public void A_list_keeps_its_entries_and_a_rebuild_finds_the_chosen_record_again()
    {
        var container = Make("container");
        // A child that is in the container before the list is used. It has no Row, and the list
        // must switch it off rather than count it as an entry.
        Make("example", container);
        var template = Make("row");
        template.Add<Row>();
        var list = screen.Add<UIList>();
        (list.uiPrefab, list.uiContainer) = (template, container.Transform);
        var manager = screen.Add<Rows>();
        manager.eventOnSelected.Add(row => said.Add($"+{row.Data}"));
        manager.eventOnDeselected.Add(row => said.Add($"-{row.Data}"));
        Build("a", "b", "c");
        manager.Get(1)!.OnClickSelect();
        Build("x", "b");
        // Three entries remain from the first build though only two records are in use; the third
        // is kept, switched off, for later.
        Assert.Equal((3, 2, "b"), (list.Uis.Count, list.ListCount, manager.SelectedUI!.Data));
        Assert.Equal("example off, row x, row b, row off", string.Join(", ", container.Transform.Children.Select(child =>
            $"{child.GameObject.Name} {(child.GameObject.ActiveSelf ? child.GameObject.Get<Row>()!.Data : "off")}")));
        manager.SelectedUI.OnClickSelect();
        // The first click gives +b. The second build drops the choice and finds it again, -b +b,
        // and clicking the chosen row once more gives the last -b.
        Assert.Equal("+b -b +b -b", string.Join(' ', said));

        void Build(params string[] records)
        {
            // Read before the choice is given up, or there would be nothing to compare the new
            // records with. The entry may now hold another record, so the match goes by data: b
            // moves from no row to none here, staying second while a gives way to x.
            var chosen = manager.SelectedUI?.Data;
            manager.DeselectSelectedUI();
            manager.Clear();
            list.Generate(records, (_, record, entry) =>
            {
                var row = entry!.Get<Row>()!;
                row.Data = record;
                manager.Add(row);
                if (record == chosen)
                    row.OnClickSelect();
            });
        }
    }

    [Fact]
    public void Closing_the_detail_gives_up_the_choice()
    {
        var manager = screen.Add<Rows>();
        var row = Make("row").Add<Row>();
        var detail = Hidden<Row>();
        row.Data = "sword";
        manager.Add(row);
        var follower = new UISelectionManagerShowOnSelectEventManager<string, Row>();
        follower.OnEnable(manager, detail);
        row.OnClickSelect();
        Assert.Equal((true, "sword"), (detail.IsVisible(), detail.Data));
        // Closing the panel itself, without touching the row, must reach back through the follower
        // and clear the selection.
        detail.Hide();
        Assert.Equal((false, false), (row.IsSelected, manager.SelectedUI is not null));
        row.OnClickSelect();
        // The first click selects and shows, the second deselects, and the detail has to follow.
        row.OnClickSelect();
        Assert.False(detail.IsVisible());
    }

    [Theory]
    [InlineData("25", "10", 10)]
    [InlineData("0", "1", 1)]
    [InlineData("7", "7", 7)]
    [InlineData("-", "-", null)]
    [InlineData("", "", null)]
    public void A_number_stays_within_its_bounds_and_nothing_else_is_confirmed(string typed, string shown, int? confirmed)
    {
        var dialog = Hidden<UIInputDialog>();
        var input = Assets.Load<GameObject>("Widgets/InputField")!.Copy(screen);
        dialog.uiInputField = input.Add<InputFieldWrapper>();
        int? answer = null;
        dialog.Show("", "", (int amount) => answer = amount, 1, 10, 5);
        dialog.uiInputField.text = typed;
        Assert.Equal(shown, dialog.InputFieldText);
        dialog.OnClickConfirm();
        Assert.Equal((confirmed, confirmed is null), (answer, dialog.IsVisible()));
        // The bounds belong to that question alone.
        string? text = null;
        dialog.Show("", "", (string entered) => text = entered);
        // With the earlier limit of 10 still in force this would not come back as 99.
        dialog.uiInputField.text = "99";
        dialog.OnClickConfirm();
        Assert.Equal("99", text);
    }

    [Fact]
    public void What_is_hidden_while_it_is_dragged_goes_back_to_its_place()
    {
        var slot = Make("slot");
        var icon = Make("icon", slot).Add<UIDragHandler>();
        Step();
        icon.OnBeginDrag(new PointerEvent(0, Engine.Devices.MouseButton.Left));
        Assert.Equal((screen.Transform, 1), (icon.Transform.Parent, UIDragHandler.DraggingObjects.Count));
        // No end of the drag is reported here, so switching the icon off must itself return it to
        // the slot and take it from the static list, where it would otherwise remain.
        icon.GameObject.SetActive(false);
        Assert.Equal((slot.Transform, 0), (icon.Transform.Parent, UIDragHandler.DraggingObjects.Count));
    }

    private GameObject Make(string name, GameObject? parent = null) => RectTransform.Make(name, parent ?? screen);

    /// <summary>
    /// The object is inactive before the component is added, so its creation hooks wait until it is
    /// first activated and a test can set fields beforehand.
    /// </summary>
    private T Hidden<T>() where T : Component, new()
    {
        var made = Make("panel");
        made.SetActive(false);
        return made.Add<T>();
    }

    private sealed class Panel : UIBase
    {
        public override void OnShow() => said.Add("shown");

        public override void OnHide() => said.Add("hidden");

        /// <summary>
        /// The word is noted before the base runs, so anything the base sets off is listed after
        /// it.
        /// </summary>
        protected override void OnCreated()
        {
            said.Add("created");
            base.OnCreated();
        }

        protected override void OnEnabled() => said.Add("enabled");
    }

    private sealed class Row : UISelectionEntry<string>
    {
        protected override void UpdateData() { }
    }

    private sealed class Rows : UISelectionManager<string, Row>;
}
