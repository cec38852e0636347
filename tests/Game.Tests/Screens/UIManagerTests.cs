/*
 * Tests the UIManager's popups, reusable dialogs, screen fades and loading popup. Callbacks append
 * to one string, so a single comparison shows which of them ran and in what order. The constructor
 * makes the manager the static Instance and Dispose takes it away again. Dialogs are created
 * asynchronously, so the tests step a few frames before they look for them.
 */
using Brevant;
using Engine.Devices;

namespace Screens;

public class UIManagerTests : GameTest
{
    private readonly UIManager ui = new();
    /// <summary>
    /// xUnit makes a new object for each test, so this starts empty.
    /// </summary>
    private string said = "";

    public UIManagerTests()
    {
        Screen.Report(1280, 720);
        UIManager.Instance = ui;
        ui.Init(null, null);
    }

    public override void Dispose()
    {
        UIManager.Instance = null;
        base.Dispose();
    }

    [Fact]
    public void An_answer_closes_the_question_and_then_does_its_work()
    {
        ui.ConfirmPopup("Leave?", "Really?", () => said += "yes", () => said += "no");
        Step(6);
        var popup = (MessagePopup)ui.Dialogs.Single()!;
        Assert.Equal("Leave?", popup.titleText!.Text);
        popup.SetOnComplete(() => said += "closed ");
        popup.positiveButton!.Press();
        // Closing reports first and the answer works afterwards, when the popup is already gone.
        Assert.Equal("closed yes", said);
        Assert.False(popup.Exists());
        Assert.False(popup.midButton!.Exists());
    }

    [Fact]
    public void An_answer_can_lead_to_the_next_question()
    {
        // The order of these two calls decides which index each dialog has below.
        ui.CreateDialog<AlertMessageDialogPopup>().Forget();
        ui.CreateDialog<AmountDialogPopup>().Forget();
        Step(6);
        var (alert, amount) = ((AlertMessageDialogPopup)ui.Dialogs[0]!, (AmountDialogPopup)ui.Dialogs[1]!);
        // The dialog is shown again from inside its own answer. It has to hide before it calls
        // back, or it would hide the second question as well.
        alert.Show("Sell?", "", false, true, true, onClickYes: () => alert.Show("Sure?", "", onClickOkay: () => said += "sold"));
        alert.buttonYes!.Press();
        Assert.Equal((true, "Sure?", false), (alert.GameObject.ActiveSelf, alert.Title, alert.ShowButtonYes));
        alert.buttonOk!.Press();
        Assert.Equal(("sold", false), (said, alert.GameObject.ActiveSelf));
        amount.Show("How many?", "", (int many) => amount.Show($"{many}. Why?", "", (string why) => said += $" {why}"), 1, 10, 5);
        // 25 is over the maximum of 10, so the callback gets 10. The second question takes text
        // and therefore has no slider.
        amount.InputFieldText = "25";
        amount.buttonConfirm!.Press();
        Assert.Equal(("10. Why?", false), (amount.Title, amount.uiSlider!.GameObject.ActiveSelf));
        amount.InputFieldText = "just so";
        amount.buttonConfirm.Press();
        Assert.Equal(("sold just so", false), (said, amount.GameObject.ActiveSelf));
    }

    [Fact]
    public void Closing_tells_and_clearing_does_not()
    {
        // Both rounds share the string: ClosePopups runs the callback and Clear drops it, so
        // "read" stands there once and not twice.
        foreach (var close in new Action[] { ui.ClosePopups, ui.Clear })
        {
            ui.AlertPopup("News", "", () => said += "read");
            Step(6);
            close();
            Assert.Empty(ui.Dialogs);
        }
        Assert.Equal("read", said);
    }

    [Fact]
    public void The_screen_fades_one_way_after_the_other()
    {
        Assert.True(ui.IsFadeOut);
        ui.FadeInAsync(() => said += "seen ").Forget();
        Step(2);
        // Asked for while the screen still fades in, so it has to wait. After 17 steps of 0.05
        // neither is done; 5 more finish the first, and the second at once takes the pointer
        // again.
        ui.FadeOutAsync(() => said += "black").Forget();
        Step(17, 0.05);
        Assert.Equal(("", false), (said, ui.foregroundImage.TakesPointer)); // what is seen can be pressed
        Step(5, 0.05);
        Assert.Equal(("seen ", true), (said, ui.foregroundImage.TakesPointer));
        Step(14, 0.05);
        Assert.Equal("seen black", said);
    }

    [Fact]
    public void There_is_one_loading_popup_however_fast_it_is_asked_for()
    {
        ui.ShowLoading().Forget();
        // Comes before the first popup is built, so the second call has to join the first instead
        // of making its own.
        ui.ShowLoading().Forget();
        Step(6);
        Assert.Single(ui.foregroundTransform.GameObject.GetAllInChildren<LoadingPopup>());
        Assert.True(ui.IsLoading);
        ui.HideLoading();
        Assert.False(ui.IsLoading);
        ui.ShowLoading().Forget();
        // True at once, without a step in between.
        Assert.True(ui.IsLoading);
    }
}
