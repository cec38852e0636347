namespace Torvane;

/// <summary>Chooses which of a character's models is shown.</summary>
public partial class CharacterModelManager : BaseGameEntityComponent<BaseGameEntity>
{
    public const byte HIDE_SETTER_ENTITY = 0;
    public const byte HIDE_SETTER_CONTROLLER = 1;

    public BaseCharacterModel? ActiveTpsModel { get; private set; }

    public BaseCharacterModel? ActiveFpsModel { get; private set; }

    public bool IsFps { get; private set; }

    public void UpdatePassengingVehicle(VehicleType? vehicleType, byte seatIndex) => throw new NotImplementedException();

    public void SetIsHide(byte setter, bool isHide) => throw new NotImplementedException();
}
