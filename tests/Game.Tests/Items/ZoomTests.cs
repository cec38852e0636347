/*
 * Runs a zoom weapon ability without a camera, against a small View that only stores what the
 * ability sets on it. The constructor calls Setup, which must come first. After that OnPreActivate
 * switches the view mode, repeated UpdateActivation calls narrow the field of view from 60 towards
 * 20, and ForceDeactivated puts everything back.
 */
using Engine.Pictures;

namespace Items;

public class ZoomTests : GameTest
{
    private readonly View view = new();
    private readonly ZoomWeaponAbility scope = new() { zoomCrosshair = new Sprite() };

    public ZoomTests() => scope.Setup(view, CharacterItem.Empty);

    [Fact]
    public void ZoomingInTakesEightTenthsOfASecond()
    {
        scope.OnPreActivate();
        Assert.Equal(ShooterControllerViewMode.Fps, view.ViewMode);
        var state = WeaponAbilityState.Activating;
        // Seven tenths of a second are not enough, so the state stays Activating and the field of
        // view is still on its way, above 20 and at most 60.
        for (var i = 0; i < 7; i++)
        {
            state = scope.UpdateActivation(state, 0.1f);
            Assert.Equal(WeaponAbilityState.Activating, state);
        }
        Assert.InRange(view.CurrentCameraFov, 20.001f, 60);
        // The last step is slightly longer than a tenth, since eight float additions of 0.1 could
        // end just short of 0.8 and leave the state at Activating.
        Assert.Equal(WeaponAbilityState.Activated, scope.UpdateActivation(state, 0.1001f));
        Assert.Equal(
            (20, 0.5f, true, true),
            (view.CurrentCameraFov, view.CameraRotationSpeedScale, view.ShowZoomCrosshair, view.HideCrosshair)
        );
    }

    [Fact]
    public void ReloadingEndsIt()
    {
        scope.OnPreActivate();
        // Half a second is cut off in the middle of the zoom, so the reset must work from an
        // unfinished state too.
        scope.UpdateActivation(WeaponAbilityState.Activating, 0.5f);
        scope.ForceDeactivated();
        Assert.Equal(
            (ShooterControllerViewMode.Tps, 60, false, false),
            (view.ViewMode, view.CurrentCameraFov, view.ShowZoomCrosshair, view.HideCrosshair)
        );
    }

    /// <summary>
    /// The values that change start out as for somebody who isn't zooming, 60 and 1, and the rest
    /// are constants. The empty methods are there only because the base class and the interface
    /// demand them.
    /// </summary>
    private sealed class View : BasePlayerCharacterController, IZoomWeaponAbilityController
    {
        public override void UseHotkey(HotkeyType type, string relateId, AimPosition aimPosition) { }

        public ShooterControllerViewMode ViewMode { get; set; }
        public float CameraZoomDistance => 0;
        public float CameraMinZoomDistance => 0;
        public float CameraMaxZoomDistance => 0;
        public Vector3 CameraTargetOffset => default;
        public float CameraFov => 60;
        public float CameraNearClipPlane => 0;
        public float CameraFarClipPlane => 0;
        public CrosshairSetting CurrentCrosshairSetting => default;
        public float CurrentCameraFov { get; set; } = 60;
        public float DefaultCameraRotationSpeedScale => 1;
        public float CameraRotationSpeedScale { get; set; } = 1;
        public bool HideCrosshair { get; set; }
        public bool ShowZoomCrosshair { get; set; }

        /// <summary>
        /// CameraFov is fixed at 60, so this undoes a zoom whatever value it had reached.
        /// </summary>
        public void UpdateCameraSettings() => CurrentCameraFov = CameraFov;

        public void InitialZoomCrosshair() { }

        public void SetZoomCrosshairSprite(Sprite sprite) { }
    }
}
