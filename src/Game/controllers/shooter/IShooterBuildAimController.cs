namespace Torvane;

/// <summary>Places what lies ahead of the camera, so it has to know where that is.</summary>
public partial interface IShooterBuildAimController
{
    void UpdateCameraLookData(
        Vector3 centerOrigin, Vector3 centerDirection, float centerOriginToCharacterDistance, Vector3 cameraForward, Vector3 cameraRight);
}
