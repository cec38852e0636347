/*
 * Treats up to two Dropdown widgets as one: what is set goes to both, and what is read comes from
 * First. Options are converted into new lists both ways, so changing a list that was read alters
 * no widget until it is set again.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>A choice from a list, whichever widgets show it.</summary>
public partial class DropdownWrapper : Component
{
    public Dropdown? standardDropdown;
    public Dropdown? richDropdown;

    public virtual List<OptionData>? options
    {
        get => First?.Options.ConvertAll(option => new OptionData(option.text, option.image));
        set
        {
            // Each widget gets a list of its own, and null becomes an empty one.
            Own?.Options = Convert(value);
            richDropdown?.Options = Convert(value);
        }
    }

    public virtual AuthoredEvent<int>? onValueChanged
    {
        get => First?.onValueChanged;
        set
        {
            // A given event is shared by both widgets, while null gives each a new one.
            Own?.onValueChanged = value ?? new();
            richDropdown?.onValueChanged = value ?? new();
        }
    }

    public bool interactable => First?.IsInteractable ?? false;

    public int value
    {
        get => First?.Value ?? 0;
        set
        {
            Own?.Value = value;
            richDropdown?.Value = value;
        }
    }

    // Panels are filled before they are shown for the first time.
    private Dropdown? Own => standardDropdown ??= GameObject is null ? null : Get<Dropdown>();

    /// <summary>
    /// The rich widget answers only if no standard one is set or found on this object.
    /// </summary>
    private Dropdown? First => Own ?? richDropdown;

    public void SetGameObjectActive(bool isActive)
    {
        Own?.GameObject.SetActive(isActive);
        richDropdown?.GameObject.SetActive(isActive);
        // The widgets may lie on other objects, so this one is switched as well.
        GameObject.SetActive(isActive);
    }

    public void SetAttachedDropdownComponentToField() => standardDropdown = Get<Dropdown>();

    public void SetAttachedRichDropdownComponentToField() => richDropdown = Get<Dropdown>();

    private static List<DropdownOption> Convert(List<OptionData>? options) =>
        options?.ConvertAll(option => new DropdownOption(option.text, option.image)) ?? [];

    public class OptionData
    {
        public string text = "";
        public Sprite? image;

        public OptionData() { }

        public OptionData(string text) => this.text = text;

        public OptionData(Sprite? image) => this.image = image;

        public OptionData(string text, Sprite? image) => (this.text, this.image) = (text, image);
    }
}
