/*
 * Fits a map's looks to the machine. OnStarted picks one of three presets by the quality level;
 * each switches the volume, sets the terrain's detail and ends in SetFar, which waits for the
 * gameplay camera before it changes the view distance and the haze. Only the lowest touches
 * notRelevantObjects: the other two don't show them again.
 */
using Engine.Pictures;

namespace Torvane;

// A map suits itself to the machine once, when it opens.
public partial class BaseMapController
{
    private const string CameraName = "GameplayCamera";

    /// <summary>Gone at the lowest quality.</summary>
    public GameObject?[] notRelevantObjects = [];

    /// <summary>Whatever changes the finished picture. The lowest quality does without.</summary>
    public Component? volume;

    public TerrainView? terrain;

    public virtual async Task SetLowQuality()
    {
        volume?.IsEnabled = false;
        for (var i = 0; i < notRelevantObjects.Length; i++)
        {
            // An empty or destroyed entry is logged by its index and passed over, so the rest are
            // still hidden.
            if (notRelevantObjects[i] is { } item && item.Exists())
                item.SafeSetActive(false);
            else
                Log.Error($"Map Controller: obj index {i} missing or deleted");
        }
        terrain?.Detail = new()
        {
            DetailDistance = 0,
            DetailDensity = 0,
            TreeDistance = 0,
            BillboardDistance = 0,
            HeightError = 20,
            BaseMapDistance = 50,
        };
        await SetFar(150);
    }

    public virtual async Task SetMediumQuality()
    {
        volume?.IsEnabled = true;
        terrain?.Detail = new()
        {
            DetailDistance = 50,
            DetailDensity = 0.5f,
            TreeDistance = 200,
            BillboardDistance = 50,
            HeightError = 10,
            BaseMapDistance = 200,
        };
        await SetFar(200);
    }

    public virtual async Task SetHighQuality()
    {
        volume?.IsEnabled = true;
        terrain?.Detail = new()
        {
            DetailDistance = 400,
            DetailDensity = 1,
            TreeDistance = 500,
            BillboardDistance = 100,
            HeightError = 5,
            BaseMapDistance = 1000,
            CastsShadow = true,
        };
        await SetFar(1000);
    }

    /// <summary>
    /// Level 0 and below take the low preset, 1 the medium, 2 and above the high.
    /// </summary>
    protected override void OnStarted() => (Quality.Level switch
    {
        < 1 => SetLowQuality(),
        1 => SetMediumQuality(),
        _ => SetHighQuality(),
    }).Forget();

    /// <summary>
    /// Haze that ends beyond the new distance shrinks in proportion: from 100 to 500 at a distance
    /// of 200, it starts at 100 * 200 / 500 = 40 and ends at 200. Haze that ends nearer stays as it
    /// is.
    /// </summary>
    private async Task SetFar(float distance)
    {
        // The wait ends as well when the map is destroyed; the check below then keeps a closed map
        // from changing the next one's camera.
        await Wait.Until(() => !this.Exists() || Camera.Main is { } camera && camera.GameObject.Name.Contains(CameraName));
        if (!this.Exists())
            return;
        Camera.Main!.Far = distance;
        // The haze hides where the world ends.
        if (Scenes.FindFirst<Surroundings>() is { } around && around.HazeEnd > distance)
            (around.HazeStart, around.HazeEnd) = (around.HazeStart * distance / around.HazeEnd, distance);
    }
}
