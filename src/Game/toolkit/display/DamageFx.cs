/*
 * Shows one hit's number, or MISS or DODGE. Init fills in text and colour, then starts Animate,
 * which runs on across frames: it grows the object to its own size, lifts it, and destroys it
 * after about 0.75 seconds. Meanwhile OnFrame keeps it turned like the main camera. Disabling it
 * destroys it too, so Animate checks after each wait that it still exists.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace QEL;

/// <summary>A number that pops up over a hit, rises and goes.</summary>
public partial class DamageFx : Component
{
    private const float PopSeconds = 0.25f;
    private const float RiseSeconds = 0.5f;
    private const float RiseSpeed = 0.1f;
    private const int FramesBetweenJitters = 3;

    public Colour normalColor = Colour.White;
    public Colour healColor = new(0, 1, 0);
    public Colour physicalColor = new(1, 0, 0);
    public Colour magicalColor = new(186 / 255f, 0, 1);
    public Colour pureColor = new(1, 235 / 255f, 4 / 255f);
    public Colour physicalCritColor = new(1, 174 / 255f, 0);
    public Colour magicalCritColor = new(0, 96 / 255f, 1);
    public Label? damageText;
    public GameObject? criticalFx;

    private RectTransform? selfRect;

    /// <summary>
    /// Takes over the camera's own direction rather than aiming at its position, so the number
    /// stays parallel to the picture wherever it stands.
    /// </summary>
    public static void FacingCamera(Camera camera, Transform placement) =>
        placement.Rotation = Angles.LookRotation(camera.Transform.Forward, camera.Transform.Up);

    public void Init(Vector2 offset, int damage, bool isCritical, DamageType damageType)
    {
        // The cast to long is needed because the absolute value of int.MinValue doesn't fit an int
        // and would throw. -30 and 30 both read 30.
        damageText?.Text = damageType switch
        {
            DamageType.Miss => "MISS",
            DamageType.Dodge => "DODGE",
            _ => TextFormat.Number(Math.Abs((long)damage), "0"),
        };
        criticalFx?.SetActive(isCritical);
        selfRect = Transform as RectTransform;
        selfRect?.AnchoredPosition += offset;
        // Null for a miss, which leaves the label the colour it has.
        if (ColourOf(damageType, isCritical) is { } colour)
            damageText?.Colour = colour;
        Animate().Forget();
    }

    protected override void OnFrame()
    {
        if (Camera.Main is { } camera)
            FacingCamera(camera, Transform);
    }

    protected override void OnDisabled() => GameObject.Destroy();

    private Colour? ColourOf(DamageType damageType, bool isCritical) => damageType switch
    {
        DamageType.Physical => isCritical ? physicalCritColor : physicalColor,
        DamageType.Magical => isCritical ? magicalCritColor : magicalColor,
        DamageType.Pure => pureColor,
        DamageType.Heal => healColor,
        DamageType.Miss => null,
        _ => normalColor,
    };

    private async Task Animate()
    {
        // Read before the first step shrinks it to 0.01. With a target of 2, the scale is 1 after
        // 0.125 seconds.
        var target = Transform.LocalScale.X;
        for (var passed = 0f; passed < PopSeconds; passed += Time.Delta)
        {
            Transform.LocalScale = new Vector3(Math.Max(0.01f, target * passed / PopSeconds));
            await Wait.Frame;
            if (!this.Exists())
                return;
        }
        Transform.LocalScale = new Vector3(target);
        // Starts at one, so the first jitter comes at once and the next ones three frames apart.
        var frames = 1;
        for (var passed = 0f; passed < RiseSeconds; passed += Time.Delta)
        {
            selfRect?.AnchoredPosition += new Vector2(0, RiseSpeed * Time.Delta);
            if (--frames <= 0)
            {
                frames = FramesBetweenJitters;
                Jitter();
            }
            await Wait.Frame;
            if (!this.Exists())
                return;
        }
        GameObject.Destroy();
    }

    private void Jitter()
    {
        if (criticalFx is null)
            return;
        // The size is set afresh each time, whereas the tilts below add up.
        criticalFx.Transform.LocalScale = new Vector3(SharedRandom.Range(0.9f, 1.1f));
        criticalFx.Transform.LocalEuler += new Vector3(0, 0, SharedRandom.Range(-1f, 1));
    }
}
