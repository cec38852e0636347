namespace Torvane;

public partial class PickUpButtonActivator : ControlActivator
{
    protected override bool? IsPossible() =>
        Controller?.ShouldShowPickUpButtons() == true || Controller is BrevantCharacterController controller && controller.FindLootSomeStepsAway() is not null;
}
