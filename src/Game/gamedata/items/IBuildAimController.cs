namespace Torvane;

/// <summary>Moves and turns the preview of a building.</summary>
public partial interface IBuildAimController
{
    void Init();

    AimPosition UpdateAimControls(Vector2 aimAxes, BuildingEntity? buildingEntity);

    void FinishAimControls(bool isCancel);
}
