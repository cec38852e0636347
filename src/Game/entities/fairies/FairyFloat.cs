/*
 * Lets a light swing and turn about the place where it started, and tints its particles, lights
 * and models. OnLevelChanged and OnFameChanged both go to Show, which finds the row of fairyInfo
 * for the value, takes its colour and switches the object on or off. OnCreated fetches the table
 * if there is none and hides the object. OnFrame moves it and also takes over particleColor when
 * somebody has changed it.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>A small light that hovers beside a player. Its colour tells the player's level or fame.</summary>
public partial class FairyFloat : Component
{
    /// <summary>
    /// Compared with a squared distance, so colours less than about 0.00001 apart count as the
    /// same.
    /// </summary>
    private const float SameColour = 9.9999994e-11f;

    public float floatSpeed = 1;
    public Vector3 floatAmplitude = new(0.1f);

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 45;
    /// <summary>
    /// Takes effect once, in the frame after it changes. Colours from the table don't pass through
    /// it.
    /// </summary>
    public Colour particleColor = Colour.White;

    /// <summary>Else its fame.</summary>
    public bool isLevel = true;

    /// <summary>That of the whole game, if it has none of its own.</summary>
    public FairyPixie[] fairyInfo = [];

    private Vector3 initialLocalPosition;
    private Vector3 phaseOffset;
    private Vector3 frequencyMultiplier;
    private float time;
    private Colour oldColor = Colour.White;

    public void OnLevelChanged(int newLevel) => Show(newLevel);

    public void OnFameChanged(int fameValue) => Show(fameValue);

    /// <summary>Everything of it takes this hue; how bright and how strong it is stays.</summary>
    public void UpdateColor(Colour colour)
    {
        // White or grey has no hue, and then everything turns grey: 0.2, 0.6, 0.4 becomes 0.6
        // three times.
        var hue = Hue.Of(colour);
        foreach (var particles in GameObject.GetAllInChildren<Particles>(true))
            (particles.Colour, particles.EndColour) = (Hue.Turn(particles.Colour, hue), Hue.Turn(particles.EndColour, hue));
        foreach (var light in GameObject.GetAllInChildren<PointLight>(true))
            light.Colour = Hue.Turn(light.Colour, hue);
        foreach (var view in GameObject.GetAllInChildren<ModelView>(true))
            view.OwnMaterial.tint = Hue.Turn(view.Material.tint, hue);
    }

    protected override void OnCreated()
    {
        if (fairyInfo.Length == 0 && GameInstance.Singleton.Exists())
            fairyInfo = isLevel ? GameInstance.Singleton.levelFairy : GameInstance.Singleton.fameFairy;
        GameObject.SetActive(false);
    }

    protected override void OnStarted()
    {
        initialLocalPosition = Transform.LocalPosition;
        // Each axis gets its own start and its own pace, from half to one and a half times
        // floatSpeed, so that fairies don't swing in step.
        phaseOffset = Random(0, MathF.Tau);
        frequencyMultiplier = Random(0.5f, 1.5f);
        time = 0;
    }

    protected override void OnFrame()
    {
        time += Time.Delta;
        var angle = phaseOffset + time * floatSpeed * frequencyMultiplier;
        // Reckoned from the first place and not from the last one, so it can't drift away.
        Transform.LocalPosition = initialLocalPosition + floatAmplitude * new Vector3(MathF.Sin(angle.X), MathF.Sin(angle.Y), MathF.Sin(angle.Z));
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(rotationSpeed * Time.Delta)) * Transform.Rotation;
        if ((particleColor.ToVector() - oldColor.ToVector()).LengthSquared() < SameColour)
            return;
        oldColor = particleColor;
        UpdateColor(particleColor);
    }

    private void Show(int value)
    {
        // Rows must be in rising order, for the last one that fits is taken. With rows from 1, 10
        // and 20, a value of 15 gets the second. 0 gets none, and the fairy is hidden.
        var row = Array.FindLastIndex(fairyInfo, fairy => fairy.minValue <= value);
        if (row >= 0)
            UpdateColor(fairyInfo[row].fairyColor);
        GameObject.SetActive(row >= 0);
    }

    private static Vector3 Random(float from, float to) =>
        new(SharedRandom.Range(from, to), SharedRandom.Range(from, to), SharedRandom.Range(from, to));
}
