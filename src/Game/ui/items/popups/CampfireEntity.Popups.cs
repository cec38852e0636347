namespace Brevant;

public partial class CampfireEntity
{
    public Task OpenFuelPopup() => OpenFuelPopup(CallServerToLightFire);
}
