/*
 * Names the building that is being placed, passes the player's yes or no to the controller and
 * then hides.
 */
namespace Torvane;

/// <summary>Asks whether to build here.</summary>
public partial class UIConstructBuilding : UIBase
{
    public TextWrapper? textTitle;

    private static BasePlayerCharacterController? Controller => BasePlayerCharacterController.Singleton;

    public override void Show()
    {
        // With nothing being placed there is nothing to ask, so the call is dropped and the panel
        // stays as it is.
        if (Controller is { } controller && controller.ConstructingBuildingEntity.Exists())
            base.Show();
    }

    public void OnClickConfirmBuild()
    {
        Controller?.ConfirmBuild();
        Hide();
    }

    public void OnClickCancelBuild()
    {
        Controller?.CancelBuild();
        Hide();
    }

    protected override void OnEnabled()
    {
        if (Controller?.ConstructingBuildingEntity is { } building && building.Exists())
            textTitle?.text = building.Title;
    }
}
