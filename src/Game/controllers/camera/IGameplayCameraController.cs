/*
 * Lets a controller steer a gameplay camera without knowing its class: Init makes the camera,
 * Setup and Desetup bind and release a character, and the properties reach the live settings. Call
 * Init first, since DefaultGameplayCameraController drops settings that are written before it.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>The camera through which the player sees the world, as a controller deals with it.</summary>
public partial interface IGameplayCameraController
{
    GameObject GameObject { get; }

    Camera? Camera { get; }

    Transform? CameraTransform { get; }

    Transform? FollowingEntityTransform { get; set; }

    Vector3 TargetOffset { get; set; }

    float CameraFov { get; set; }

    float CameraNearClipPlane { get; set; }

    float CameraFarClipPlane { get; set; }

    float MinZoomDistance { get; set; }

    float MaxZoomDistance { get; set; }

    float CurrentZoomDistance { get; set; }

    bool EnableWallHitSpring { get; set; }

    bool UpdateRotation { get; set; }

    bool UpdateRotationX { get; set; }

    bool UpdateRotationY { get; set; }

    bool UpdateZoom { get; set; }

    void Init();

    void Setup(BasePlayerCharacterEntity characterEntity);

    void Desetup(BasePlayerCharacterEntity? characterEntity);
}
