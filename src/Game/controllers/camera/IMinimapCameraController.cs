using Engine.Pictures;

namespace Torvane;

/// <summary>The camera that looks down on the character for the map in the corner.</summary>
public partial interface IMinimapCameraController
{
    GameObject GameObject { get; }

    Camera? Camera { get; }

    Transform? CameraTransform { get; }

    Transform? FollowingEntityTransform { get; set; }

    Transform? FollowingGameplayCameraTransform { get; set; }

    void Init();

    void Setup(BasePlayerCharacterEntity characterEntity);

    void Desetup(BasePlayerCharacterEntity? characterEntity);
}
