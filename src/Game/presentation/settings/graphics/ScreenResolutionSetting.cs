/*
 * Offers the display's sizes through dropdowns and previous and next buttons, and stores the
 * chosen one. Build fills _options and _resolutions side by side, so that _currentSetting is the
 * index into both and into the dropdowns. Choices go through Choose, which applies them at once or
 * leaves them for Apply. The lists are built at the start, after a change of the full screen mode,
 * and when a custom size is left.
 */
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>The size of the window, from what the display offers.</summary>
public partial class ScreenResolutionSetting : Component, IGraphicSetting
{
    public const string SAVE_KEY_SCREEN_WIDTH = "GRAPHIC_SETTING_SCREEN_WIDTH";
    public const string SAVE_KEY_SCREEN_HEIGHT = "GRAPHIC_SETTING_SCREEN_HEIGHT";
    public const string SAVE_KEY_REFRESH_RATE = "GRAPHIC_SETTING_REFRESH_RATE";

    public WidgetGroup? root;
    public Dropdown? dropdown;
    public Dropdown? tmpDropdown;
    public Label? text;
    public Label? tmpText;
    public string format = "{0}x{1} @ {2}Hz";
    public string customFormat = "{0}x{1} @ {2}Hz (Custom)";
    public bool applyImmediately = true;

    private readonly List<string> _options = [];
    private readonly List<ScreenSize> _resolutions = [];
    private FullScreenMode _dirtyFullScreenMode;
    private bool _hasCustomResolution;
    /// <summary>
    /// Stays -1 until Build has run, which makes an earlier Apply do nothing.
    /// </summary>
    private int _currentSetting = -1;

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    public static void Load()
    {
        // The refresh rate only has to be present; its value isn't passed on.
        if (Preferences.Has(SAVE_KEY_SCREEN_WIDTH) && Preferences.Has(SAVE_KEY_SCREEN_HEIGHT) && Preferences.Has(SAVE_KEY_REFRESH_RATE))
            Screen.Choose(Preferences.GetInt(SAVE_KEY_SCREEN_WIDTH), Preferences.GetInt(SAVE_KEY_SCREEN_HEIGHT));
    }

    public void OnClickPrevious() => Choose(_currentSetting - 1);

    public void OnClickNext() => Choose(_currentSetting + 1);

    public void Apply()
    {
        if (_currentSetting < 0 || _currentSetting >= _resolutions.Count)
            return;
        var size = _resolutions[_currentSetting];
        Preferences.SetInt(SAVE_KEY_SCREEN_WIDTH, size.Width);
        Preferences.SetInt(SAVE_KEY_SCREEN_HEIGHT, size.Height);
        Preferences.SetInt(SAVE_KEY_REFRESH_RATE, Screen.RefreshRate);
        Screen.Choose(size.Width, size.Height);
        // The size that isn't among the display's own is only offered while it is in use.
        if (_hasCustomResolution && _currentSetting < _resolutions.Count - 1)
            Build(size);
    }

    protected override void OnStarted()
    {
        dropdown?.onValueChanged.Add(Choose);
        tmpDropdown?.onValueChanged.Add(Choose);
        _dirtyFullScreenMode = Screen.Mode;
        Build(new ScreenSize(Screen.Width, Screen.Height));
    }

    protected override void OnFrame()
    {
        if (_dirtyFullScreenMode == Screen.Mode)
            return;
        // Remembered before building, so that one change of mode rebuilds the lists once and not
        // in every frame.
        _dirtyFullScreenMode = Screen.Mode;
        Build(new ScreenSize(Screen.Width, Screen.Height));
    }

    private void Build(ScreenSize current)
    {
        _options.Clear();
        _resolutions.Clear();
        foreach (var size in Screen.Sizes)
            Offer(size, format);
        // Gives -1 for a size the display doesn't offer. A window of 1000x700 beside two offered
        // sizes is then added as a third entry, with index 2 and the custom format.
        _currentSetting = _resolutions.LastIndexOf(current);
        _hasCustomResolution = _currentSetting < 0;
        if (_hasCustomResolution)
        {
            Offer(current, customFormat);
            _currentSetting = _resolutions.Count - 1;
        }
        Fill(dropdown);
        Fill(tmpDropdown);
        Show();
    }

    private void Offer(ScreenSize size, string form)
    {
        // Each entry shows the screen's present refresh rate, not one that belongs to the size.
        _options.Add(TextFormat.Format(form, size.Width, size.Height, TextFormat.Number(Screen.RefreshRate, "N2")));
        _resolutions.Add(size);
    }

    private void Fill(Dropdown? list)
    {
        if (list is null)
            return;
        list.Options = _options.ConvertAll(option => new DropdownOption(option));
        // Silent, because a normal change would call Choose and could apply a size while the lists
        // are only being refilled.
        list.SetSilently(_currentSetting);
    }

    private void Choose(int position)
    {
        // Stops at the ends instead of wrapping: with three options, -1 becomes 0 and 3 becomes 2.
        // The list must not be empty here, which Build ensures by adding the current size if it
        // isn't offered.
        _currentSetting = Math.Clamp(position, 0, _options.Count - 1);
        Show();
        if (applyImmediately)
            Apply();
    }

    private void Show()
    {
        text?.Text = _options[_currentSetting];
        tmpText?.Text = _options[_currentSetting];
    }
}
