/*
 * Runs the editing of a touch layout: it switches edit mode for the controls below it, ties the
 * sliders to the chosen one, and loads, saves or resets the layout as a whole. A control pressed
 * in edit mode calls SelectMobileInput on the static Instance, which binds both sliders to it
 * through Bind. Moves and slider changes are only shown until they are stored, which SaveConfig
 * does for all entries in edit mode.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The screen on which the controls below it are moved about.</summary>
public partial class MobileInputConfigManager : Component
{
    /// <summary>The sliders, seen while a control is chosen.</summary>
    public GameObject? uiRoot;

    public Slider? scaleSlider;
    public Slider? alphaSlider;

    public bool turnOnEditModeOnEnable;

    public static MobileInputConfigManager? Instance { get; private set; }

    public MobileInputConfig? Chosen { get; private set; }

    public MobileInputConfig[] Entries => GameObject.GetAllInChildren<MobileInputConfig>(includeInactive: true); // beside a panel none is seen

    public void TurnOnEditMode() => Array.ForEach(Entries, entry => entry.isEditMode = true);

    public void TurnOffEditMode() => Array.ForEach(Entries, entry => entry.isEditMode = false);

    public void SelectMobileInput(MobileInputConfig? input)
    {
        Chosen = input;
        uiRoot?.SetActive(input.Exists());
        if (!input.Exists())
            return;
        Bind(scaleSlider, input.minScale, input.maxScale, input.CurrentScale, input.SetScale);
        Bind(alphaSlider, input.minAlpha, input.maxAlpha, input.CurrentAlpha, input.SetAlpha);
    }

    public void DeselectMobileInput() => SelectMobileInput(null);

    public void LoadConfig()
    {
        // Not limited to Entries, so that controls outside this screen take up the stored layout
        // too.
        foreach (var entry in Scenes.FindAll<MobileInputConfig>())
        {
            entry.LoadPosition();
            entry.LoadScale();
            entry.LoadAlpha();
        }
    }

    public void SaveConfig()
    {
        foreach (var entry in Entries)
        {
            entry.SavePosition();
            entry.SaveScale();
            entry.SaveAlpha();
        }
        // Has to follow the saving, as it reads the stored values back and would undo unsaved
        // changes.
        LoadConfig();
    }

    public void ResetConfig()
    {
        foreach (var entry in Entries)
        {
            entry.ResetPosition();
            entry.ResetScale();
            entry.ResetAlpha();
        }
    }

    protected override void OnEnabled()
    {
        DeselectMobileInput();
        if (turnOnEditModeOnEnable)
            TurnOnEditMode();
        else
            TurnOffEditMode();
        Instance = this;
    }

    protected override void OnDisabled()
    {
        // Another manager may have been enabled meanwhile, and its claim must stand.
        if (Instance == this)
            Instance = null;
    }

    private static void Bind(Slider? slider, float min, float max, float value, Action<float> set)
    {
        if (slider is null)
            return;
        // The listener of the control chosen before goes first, or the new range and value could
        // be written to that control.
        slider.onValueChanged.RemoveAll();
        (slider.Min, slider.Max) = (min, max);
        slider.Value = value;
        slider.onValueChanged.Add(set);
    }
}
