namespace Torvane;

/// <summary>Who talks from the saddle has his horse stand across: else its neck would cover the other.</summary>
public partial class BrevantCharacterController
{
    private const float Across = 50; // degrees
    private const float BesideView = 0.3f; // metres

    private int _neckSide = 1;

    private void TurnToPartner(BasePlayerCharacterEntity character, BaseGameEntity partner)
    {
        if (character.PassengingVehicleEntity is not VehicleEntity { Length: <= 0 })
        {
            TurnCharacterToEntity(partner);
            return;
        }
        // To the side on which the camera isn't.
        var way = MapPlane.Along(partner.EntityTransform.Position - EntityTransform.Position).Normalized();
        var aside = CacheGameplayCameraController.CameraTransform is { } lens ? Vector3.Cross(way, lens.Position - EntityTransform.Position).Y : 0;
        if (MathF.Abs(aside) > BesideView)
            _neckSide = -MathF.Sign(aside);
        TurnCharacterToPosition(EntityTransform.Position + Vector3.Transform(way, Angles.FromEuler(0, Across * _neckSide, 0)));
    }
}
