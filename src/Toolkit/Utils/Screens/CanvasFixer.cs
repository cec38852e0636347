using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace Toolkit;

/// <summary>Fits a canvas and the camera to narrow screens by their width and to wide ones by their height.</summary>
public class CanvasFixer : Component
{
    internal const float WidestNarrow = 1.75f;

    public static CanvasFixer? Instance;

    /// <summary>Degrees that a camera with a sensor sees on a wide screen.</summary>
    public float fieldOfViewHorizontal = 60;

    /// <summary>The same on a narrow one.</summary>
    public float fieldOfViewVertical = 68.5f;

    private Canvas? scaler;
    private Camera? mainCamera;
    private ScreenSize lastScreenSize;

    /// <summary>Waits for a camera if there is none.</summary>
    public void SetDynamicFov(float fovHorizontal, float fovVertical)
    {
        (fieldOfViewHorizontal, fieldOfViewVertical) = (fovHorizontal, fovVertical);
        Apply().Forget();

        async Task Apply()
        {
            if (!mainCamera.Exists())
            {
                await Wait.Until(() => Camera.Main is not null || !this.Exists());
                mainCamera = Camera.Main;
            }
            if (this.Exists())
                Fit();
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        scaler = Get<Canvas>();
    }

    protected override void OnFrame()
    {
        var size = new ScreenSize(Screen.Width, Screen.Height);
        if (Camera.Main is not { } camera || size == lastScreenSize && camera == mainCamera)
            return;
        mainCamera = camera;
        Fit();
    }

    private void Fit()
    {
        lastScreenSize = new ScreenSize(Screen.Width, Screen.Height);
        var isNarrow = (float)lastScreenSize.Width / lastScreenSize.Height <= WidestNarrow;
        if (mainCamera?.Get<CameraSensor>() is { } sensor)
        {
            sensor.GateFit = isNarrow ? GateFit.Horizontal : GateFit.Vertical;
            sensor.FieldOfView = isNarrow ? fieldOfViewVertical : fieldOfViewHorizontal;
        }
        scaler?.Match = isNarrow ? 0 : 1;
    }
}
