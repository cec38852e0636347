namespace Torvane;

/// <summary>Something that the player aims before it happens.</summary>
public interface ICustomAimController
{
    bool HasCustomAimControls();

    AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data);

    void FinishAimControls(bool isCancel);

    bool IsChanneledAbility();
}
