using Engine.Pictures;

namespace Torvane;

/// <summary>Can show what a scope shows.</summary>
public partial interface IZoomWeaponAbilityController : IShooterWeaponController
{
    bool ShowZoomCrosshair { get; set; }

    void InitialZoomCrosshair();

    void SetZoomCrosshairSprite(Sprite sprite);
}
