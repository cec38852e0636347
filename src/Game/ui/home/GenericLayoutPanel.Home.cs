/*
 * Ties the layout panel to the home: creates and starts the HomeSystemController, and sets the
 * button and the sign by the player's state.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

// The way home, and the sign that something there is done.
public partial class GenericLayoutPanel
{
    private const int LevelToBuild = 5;

    public Button? homeButton;
    public GameObject? homeNotifyIcon;

    public Button? HomeButton => homeButton;

    public void StartHomeSystem() => HomeSystemController.Instance?.Start();

    private static void PrepareHome()
    {
        // A controller that exists keeps its state and isn't initialized again.
        if (HomeSystemController.Instance is not null)
            return;
        HomeSystemController.Instance = new();
        HomeSystemController.Instance.Init();
    }

    private void ShowHome(BasePlayerCharacterEntity player)
    {
        homeButton?.AllowIf(player.IsInSafeArea && player.Level >= LevelToBuild, "TEXT_HOME_LATER", Reason.Hint);
        ShowHomeCraft();
        // Lit from the completion time on, until ResponseBuildRoomCompleted sets BuildRoomId back
        // to 0.
        homeNotifyIcon?.SetActive(player.BuildRoomId != 0 && AppController.TimeNow.Ticks >= player.BuildCompletedTime);
    }
}
